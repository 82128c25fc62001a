#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/field/lines/LineFinger.hpp"
#include "game/battle/field/lines/WayLine.hpp"

namespace Proj_vekt {

// All lines of the level, and the finger that draws and cuts them: a drag from one of the player's towers to another
// tower draws a line, a swipe across the ground cuts those in its way.
class WayLineControl : public ControlBase<WayLineControl> {
public:
    static constexpr float WayRadius = 0.03f;

    // Whether touches draw and cut. This is on in a running level, until a lesson switches it off.
    bool CanDraw = false;

    std::vector<Own<WayLine>> list_wayLine; // inactive ones are reused
    int line_index = 0;                     // the number of the next line

    // For computer players. False if it isn't possible.
    bool AITryConnectLine(Tower& from, Tower& to);
    Ref<WayLine> GetWayLineByTwoTower(const Tower& a, const Tower& b) const;
    Ref<WayLine> GetWayLineEntity(Ref<SceneObject> drawn) const;
    using Lines = std::vector<Ref<WayLine>>;
    // All lines at the tower with this index, drawn or not.
    Lines GetStarAllLine(int indexId) const;
    // The lines along which it sends soldiers.
    Lines GetTowerAllLine(const Tower& tower) const;
    // The towers that it sends soldiers to, and those that send soldiers to it.
    using Towers = std::vector<Tower*>;
    Towers GetAllTowerFromThis(const Tower& tower) const;
    Towers GetAllTowerPointThis(const Tower& tower) const;
    // Tells the tower how many lines leave it.
    void SetTowerLineNum(Tower& tower);
    void RemoveStarAllLine(Tower& tower);
    // Whether something stands between two towers.
    bool CheckIfTwoTowerHaveObstacle(const Tower& a, const Tower& b) const;

    using Soldiers = WayLine::Soldiers;
    // Camp -1: all.
    Soldiers GetAllSoldiers_campid(int campId) const;
    // Soldiers of all camps but this one.
    Soldiers GetAllSoldierInRange(Vec3 center, float radius, int campId) const;
    Own<Soldier> GetOneSoldierInRange(int campId, const Tower& tower) const;
    // Removes all soldiers except this camp's, immediately.
    void RemoveAllSoldier_campId(int campId);

    // The model of a line, from the pool. Its colours show who sends.
    Ref<SceneObject> GetLineObj(const Tower& from, const Tower& to, bool both) const;
    Ref<SceneObject> GetLineObj(bool both) const;

    // For the current step: its length, how far a soldier walks in it, and how close enemies must be to fight.
    float GameTimeScale = 0;
    float SoldierMoveUnit = 0;
    float ShipCollideDis = 0.1f;
    // How skills change the speed of a camp's soldiers, and how far they walk in a second.
    float SpeedFactorOf(int campId) const { return speedFactors_.at(campId); }
    float SpeedOf(int campId) const;

    void OnGamePlayState(Constant::PlayStateEnum state);
    void Clear();
    // Plays a step of the battle, and draws the soldiers where they are this many seconds after it.
    void Step(float dt);
    void ShowSoldiers(float seconds);
    // Shows on the soldiers how the skills of both sides affect them.
    void RefreshSoldierStates();
    // Keeps drawing this soldier until it has fallen.
    void AddFalling(Soldier& soldier) { falling_.emplace_back(&soldier); }

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void BuildLines();
    void CheerSoldiers(bool player);

    Own<LineFinger> finger_ = Make<LineFinger>();
    OrderedMap<int, Lines> dic_starLines; // by the towers' indices
    std::array<float, Constant::Global::CampSumNum + 1> speedFactors_{};
    Soldiers falling_;
    float stateTimer_ = 0;
    bool linesDue_ = false;
};

}

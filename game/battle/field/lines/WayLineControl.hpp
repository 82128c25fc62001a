#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/field/lines/LineFinger.hpp"
#include "game/battle/field/lines/WayLine.hpp"

namespace Proj_vekt {

// All lines of the level, and the finger that draws and cuts them: a drag from an own tower to another one draws a line, a
// swipe from the ground cuts those that it crosses.
class WayLineControl : public ControlBase<WayLineControl> {
public:
    static constexpr float WayRadius = 0.03f;

    // Touches draw and cut in a running level, until a lesson switches this off.
    bool CanDraw = false;

    std::vector<Own<WayLine>> list_wayLine; // inactive ones are used again
    int line_index = 0;                     // the number of the next line

    // For computer players. False when it can't be done.
    bool AITryConnectLine(Tower& from, Tower& to);
    Ref<WayLine> GetWayLineByTwoTower(const Tower& a, const Tower& b) const;
    Ref<WayLine> GetWayLineEntity(Ref<SceneObject> drawn) const;
    using Lines = std::vector<Ref<WayLine>>;
    // All lines at the tower with this index, drawn or not.
    Lines GetStarAllLine(int indexId) const;
    // Those that send from it.
    Lines GetTowerAllLine(const Tower& tower) const;
    // The towers to which it sends, and which send to it.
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
    // Of other camps than this one.
    Soldiers GetAllSoldierInRange(Vec3 center, float radius, int campId) const;
    Own<Soldier> GetOneSoldierInRange(int campId, const Tower& tower) const;
    // Everybody but this camp's soldiers is gone at once.
    void RemoveAllSoldier_campId(int campId);

    // A drawn line, taken from the store of models; it shows who sends.
    Ref<SceneObject> GetLineObj(const Tower& from, const Tower& to, bool both) const;
    Ref<SceneObject> GetLineObj(bool both) const;

    // Of the running step: its length, a soldier's way in it, and how close foes meet.
    float GameTimeScale = 0;
    float SoldierMoveUnit = 0;
    float ShipCollideDis = 0.1f;
    // How skills change the walk of a camp's soldiers, and how far they come in a second.
    float SpeedFactorOf(int campId) const { return speedFactors_.at(campId); }
    float SpeedOf(int campId) const;

    void OnGamePlayState(Constant::PlayStateEnum state);
    void Clear();
    // A step of the battle, and what is drawn this many seconds after it.
    void Step(float dt);
    void ShowSoldiers(float seconds);
    // What the skills of both sides do to the soldiers is seen on them.
    void RefreshSoldierStates();
    // One more to draw until it has fallen.
    void AddFalling(Soldier& soldier) { falling_.emplace_back(&soldier); }

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void BuildLines();
    void CheerSoldiers(bool player, bool others);

    Own<LineFinger> finger_ = Make<LineFinger>();
    OrderedMap<int, Lines> dic_starLines; // by the towers' indices
    std::array<float, Constant::Global::CampSumNum + 1> speedFactors_{};
    Soldiers falling_;
    float stateTimer_ = 0;
    bool linesDue_ = false;
};

}

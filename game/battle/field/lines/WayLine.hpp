#pragma once
#include "game/base/Proj_vekt.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// Who sends soldiers along a line: the tower with the smaller index, the other one, or both against each other.
enum class LineState { None, SmallToLarge, LargeToSmall, Both };

// The road between two towers that see each other. Each such pair has one for as long as the level lasts; it is drawn
// while a tower sends soldiers along it.
class WayLine : public Counted {
public:
    void Init(Tower& a, Tower& b);
    void Clear();

    bool IsActive = false;
    LineState lineState = LineState::None;
    int index = 0; // its number in the level
    Tower& smallTower() const { return *ends_[0].tower; }
    Tower& largeTower() const { return *ends_[1].tower; }
    Ref<SceneObject> WayLineObj; // what is drawn of it

    // Makes `from` send soldiers. False if it can't, or already does.
    bool SetLineState(Tower& from, Tower& to);
    // For the arena's opponent. Arrow towers send nobody, so another tower of the camp draws a line instead.
    void SetSmallToLarge();
    void SetLargeToSmall();
    // Stops sending from this tower, or from this camp's towers. Soldiers on their way keep walking.
    void RemoveLine(Tower& tower);
    void RemoveLine(int campId);

    bool IsFromThisTower(const Tower& tower) const;
    bool IsContainTower(const Tower& tower) const;
    bool IsContainTheseTowers(const Tower& a, const Tower& b) const;
    // Null if the tower isn't at either end; the second and third also if nobody is sent that way.
    Tower* GetOtherTower(const Tower& tower) const;
    Tower* GetOtherTowerPointThis(const Tower& tower) const;
    Tower* GetOtherTowerFromThis(const Tower& tower) const;
    bool IsOwnSceneObject(Ref<SceneObject> object) const;
    static LineState GetLineStateByTwoTower(const Tower& from, const Tower& to);
    // Whether this camp can start to send that way, or can cut the line: despite its name, CantCut is true if it can.
    bool CanSmallToLarge(int campId) const;
    bool CanLargetToSmall(int campId) const;
    bool CantCut(int campId) const;

    // The soldiers walking towards the smaller index, then the others, each time the foremost first. Camp -1: all.
    using Soldiers = std::vector<Own<Soldier>>;
    Soldiers GetAllSoldier_campid(int campId) const;
    // Soldiers of all camps but this one.
    Soldiers GetAllSoldiersInRange(Vec3 center, float radius, int campId) const;
    // The first soldier of another camp. With a tower, one that its arrows can reach.
    Own<Soldier> GetSoldierInRange(int campId, const Tower* tower) const;
    // Removes all soldiers except this camp's, immediately.
    void RemoveAllSoldier(int campId);
    // Puts the soldier on the line, or removes it if the line doesn't send from there.
    void AddSoldier(Tower& from, Own<Soldier> soldier);
    // Forgets a soldier that has fallen.
    void Release(const Soldier& soldier);

    // A step of the battle: soldiers leave, walk, arrive and fight.
    void Updata(float dt);
    // Draws the soldiers where they are this many seconds after the last step.
    void ShowSoldiers(float seconds);
    // Shows the marks of the skills that affect them.
    void RefreshSoldierStates(std::span<const int> campMarks);

private:
    struct End {
        Ref<Tower> tower;
        float spawnTimer = 0;
        // Soldiers of a group that are still waiting to follow the first one.
        int waiting = 0;
        float waitTimer = 0;
        Soldiers soldiers; // sent from here; those that are gone leave empty places until the end of the step
    };
    bool HasSoldiers() const { return !ends_[0].soldiers.empty() || !ends_[1].soldiers.empty(); }
    bool Sends(int side) const;
    int SideOf(const Tower& tower) const { return ends_[0].tower.Get() == &tower ? 0 : 1; }
    void RefreshLineObject();
    void RequestFrom(int side);
    void RedirectFromArrowTower(int campId);
    static float GetLineSpawnRate(const Tower& tower);
    void Dispatch(int side, float dt);
    void Arrive(int side);
    void Fight();
    static void Duel(Soldier& a, Soldier& b, bool onlyOnce);

    std::array<End, 2> ends_; // the smaller index first
};

}

#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// A commander's skill in one battle. Once used, it runs for a fixed time and can't be used again until that is over.
//
// Derived skills override Execute: they call the base first, then begin their effect. They undo lasting effects in
// SkillEnd. Reset ends a skill immediately when the level ends: its routines stop, and what it has thrown disappears.
class SkillBase : public Counted {
public:
    explicit SkillBase(SkillType type) : type(type) {}
    void Init(int no, int camp, float cdTime, int targetType, std::array<float, 3> args);
    // Called in every step of the battle.
    void Updata(float dt);

    const SkillType type;
    int no = 0;        // the place in the commander's list
    int skillCamp = 1; // the camp that uses it
    bool inSkill = false;
    int targetType = 0;          // a SkillTarget, as in AllSkillConfig
    float timer = 0, cdTime = 0; // seconds since it was used, and how long it lasts
    std::array<float, 3> args{}; // its numbers at the player's skill level

    // Whether using it now would do anything.
    virtual bool Effective() const { return true; }
    virtual void Execute();
    virtual void Reset();
    virtual void SkillInUpdate1(float dt) {} // every step
    virtual void SkillInUpdate2(float dt) {} // while it runs
    virtual void SkillEnd() {}

protected:
    int Whole(int index) const { return static_cast<int>(args[index]); }
    Ref<RunningRoutine> Run(Routine routine);
    static std::vector<Tower*> AllTowers();
    // A random tower; null if there are none.
    static Ref<Tower> AnyOf(const std::vector<Tower*>& towers);

    void PlaySound(int id) const;
    int ShowEffect(int id, Vec3 position) const;
    // Tells a running lesson that the player has used the skill.
    void TellGuide(std::string_view message) const;

    // Where a cell of the skill bar is in the world, for things that fly from it onto the field. Without a bar, it is
    // the near end of the field. For the opponent's skills it is at the far end. nullopt once the level has ended.
    std::optional<Vec3> PointOfCell(int index) const;
    // Takes an object from the pool. PutAway returns it when it has done its part.
    void Take(const std::string& asset, Vec3 position, Callback<void(Ref<SceneObject>)> use);
    void PutAway(Ref<SceneObject> thing);
    void PutAllAway();
    // The flight of a thrown object. If it `stays`, it calls onArrive in every step from then on.
    struct Flight {
        Vec3 from, to;
        float height = 0, seconds = 1;
        int spin = 0;
        bool stays = false;
    };
    void Throw(const std::string& asset, const Flight& flight, Callback<void(Ref<SceneObject>)> onArrive);

private:
    std::vector<Ref<RunningRoutine>> routines_;
    std::vector<Ref<SceneObject>> things_;
    int clearings_ = 0; // counts PutAllAway, to discard what was still loading then
};

// A skill for one tower: the player aims at it, the computer picks a random one that is allowed.
class AimedSkill : public SkillBase {
public:
    using SkillBase::SkillBase;
    // The player must have aimed at a valid tower.
    bool Effective() const override;
    // Whether a skill with this target type may be used on this tower.
    static bool IsTarget(int targetType, const Tower& tower);

protected:
    // Call it once per use. Null if there is nothing to aim at.
    Ref<Tower> TakeTarget() const;
};

// For skills that react while their cell is dragged over the field. Points are in pixels from the lower left.
struct IDragBegin {
    virtual ~IDragBegin() = default;
    virtual void OnDragBeginHandle() = 0;
};
struct IDragMove {
    virtual ~IDragMove() = default;
    virtual void OnDragMoveHandle(float x, float y) = 0;
};
struct IDragEnd {
    virtual ~IDragEnd() = default;
    // Whether the skill can be used there.
    virtual bool OnDragEndHandle(float x, float y) = 0;
    // Called when the level stops in the middle of a drag.
    virtual void OnDragCancelHandle() = 0;
};

}

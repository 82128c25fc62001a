#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// A skill of one commander in one battle. It runs for its duration and can't be used again meanwhile.
//
// Derived skills call Execute first, then begin their effect. What lasts they undo in SkillEnd. Reset ends a skill at once
// together with the level: its routines stop, what it has thrown is gone.
class SkillBase : public Counted {
public:
    explicit SkillBase(SkillType type) : type(type) {}
    void Init(int no, int camp, float cdTime, int targetType, std::array<float, 3> args);
    // Every step of the battle.
    void Updata(float dt);

    const SkillType type;
    int no = 0;        // the place in the commander's list
    int skillCamp = 1; // the camp that uses it
    bool inSkill = false;
    int targetType = 0;          // a SkillTarget, as in AllSkillConfig
    float timer = 0, cdTime = 0; // seconds since the use, and how long it lasts
    std::array<float, 3> args{}; // its numbers at the player's skill level

    // Whether a use would do anything now.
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
    // By chance; none of none.
    static Ref<Tower> AnyOf(const std::vector<Tower*>& towers);

    void PlaySound(int id) const;
    int ShowEffect(int id, Vec3 position) const;
    // In lessons: the player has used the skill.
    void TellGuide(std::string_view message) const;

    // Where a cell of the skill bar is, for what flies from there into the field; without a bar, the near end of the field.
    // The opponent's things come from the far end. None once the level has ended.
    std::optional<Vec3> PointOfCell(int index) const;
    // A thing from the pool, to be put away when it has done its part.
    void Take(const std::string& asset, Vec3 position, Callback<void(Ref<SceneObject>)> use);
    void PutAway(Ref<SceneObject> thing);
    void PutAllAway();
    // One that flies. When it stays, it tells in every step that it is there.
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
    int clearings_ = 0; // what is still loading when all is put away comes too late
};

// A skill for one tower: the player aims at it, the computer takes any that is allowed.
class AimedSkill : public SkillBase {
public:
    using SkillBase::SkillBase;
    // The player must have aimed at a tower that it is meant for.
    bool Effective() const override;
    // A skill for these towers may go to this one.
    static bool IsTarget(int targetType, const Tower& tower);

protected:
    // Once for each use. None when there is nothing to aim at.
    Ref<Tower> TakeTarget() const;
};

// What a skill hears while its cell is dragged over the field. Points are pixels from the lower left.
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
    // The level stops in the middle of the drag.
    virtual void OnDragCancelHandle() = 0;
};

}

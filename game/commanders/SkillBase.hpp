#pragma once
#include "game/commanders/SkillType.hpp"
#include "game/shell/Proj_vekt.hpp"
#include <array>

namespace Proj_vekt {

// A skill of one commander in one battle. It runs for its duration and can't be used again meanwhile.
//
// Derived skills call Execute first, then begin their effect. What lasts they undo in SkillEnd; what they have begun in
// the battle (routines, missiles) they take back in Reset, which ends the skill at once when the level does.
class SkillBase : public Counted {
public:
    explicit SkillBase(SkillType type) : type(type) {}
    void Init(int no, int camp, float cdTime, int targetType, std::array<float, 3> args);
    // Every frame of a running level.
    void Updata(float dt, float unscaledDt);

    const SkillType type;
    int no = 0;        // the place in the commander's list
    int skillCamp = 1; // who uses it
    bool inSkill = false;
    int targetType = 0;          // as in AllSkillConfig
    float timer = 0, cdTime = 0; // seconds since the use, and how long it lasts
    std::array<float, 3> args{}; // its numbers at the player's skill level

    // Whether a use would do anything now.
    virtual bool Effective() const { return true; }
    virtual void Execute();
    virtual void Reset();
    virtual void SkillInUpdate1() {}         // every frame
    virtual void SkillInUpdate2(float dt) {} // while it runs
    virtual void SkillEnd() {}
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
};

}

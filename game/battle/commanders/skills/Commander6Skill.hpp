#pragma once
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// The alchemist: her brews weaken the others, heal her towers, and poison a patch of ground.
class Commander6Skill : public CommanderBase {
public:
    int GetSoldierAttack(int camp, int baseValue, int value) const override;
    int GetSoldierReinforceValue(int camp, int baseValue, int value) const override;

private:
    void CreateSkills() override;
    bool IsWeak(int camp) const { return camp != campId && IsSkillInUse(SkillType::Weak); }
};

class WeakSkill : public SkillBase {
public:
    WeakSkill() : SkillBase(SkillType::Weak) {}
    void Execute() override;
};

// Each second, adds troops to the towers that the camp had at the start and still holds.
class AllRevertSkill : public SkillBase {
public:
    AllRevertSkill() : SkillBase(SkillType::AllRevert) {}
    void Execute() override;

private:
    Routine Tool1Skill();
};

// Where the flask breaks, the other camps' towers lose troops and their soldiers fall.
class DrugSkill : public SkillBase, public IDragBegin, public IDragMove, public IDragEnd {
public:
    DrugSkill() : SkillBase(SkillType::Drug) {}
    // The player must have chosen a place.
    bool Effective() const override;
    void Execute() override;
    void Reset() override;
    void SkillInUpdate2(float dt) override;
    void SkillEnd() override;

    void OnDragBeginHandle() override;
    void OnDragMoveHandle(float x, float y) override;
    bool OnDragEndHandle(float x, float y) override;
    void OnDragCancelHandle() override { HideMarker(); }

private:
    static constexpr float Radius = 0.7f;
    std::optional<Vec3> FieldPoint(float x, float y) const;
    void Break(Ref<SceneObject> flask);
    void HideMarker();
    void Clean();

    std::optional<Vec3> chosen_, target_;
    float tickTimer_ = 0, clearTimer_ = 0;
    std::vector<int> soundIds_;
    Ref<SceneObject> areaObject_, areaMarker_;
};

}

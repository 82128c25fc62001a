#include "game/battle/commanders/skills/Commander4Skill.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/base/Random.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"

namespace Proj_vekt {

void Commander4Skill::CreateSkills() { skills = {Make<ArrowRainSkill>(), Make<RushSkill>(), Make<AimSkill>()}; }

float Commander4Skill::GetSpawnRate(int camp, float value) const {
    const Ref<SkillBase> rush = GetSkill(SkillType::Rush);
    return camp == campId && rush->inSkill ? value * rush->args[1] : value;
}

float Commander4Skill::GetSoldierSpeed(int camp, float value) const {
    const Ref<SkillBase> rush = GetSkill(SkillType::Rush);
    return camp == campId && rush->inSkill ? value * rush->args[0] : value;
}

void RushSkill::Execute() {
    SkillBase::Execute();
    PlaySound(AudioDefine::skill_comonder4_2);
}

// ---- Arrows

void ArrowRainSkill::Execute() {
    SkillBase::Execute();
    arrows_ = Run(Tool1Skill());
    attack_ = Run(Tool1Skill_attack());
}

void ArrowRainSkill::SkillEnd() {
    StopRoutine(arrows_);
    StopRoutine(attack_);
}

Routine ArrowRainSkill::Tool1Skill_attack() {
    co_await BattleSeconds(0.3);
    for (int i = 0; i <= cdTime; ++i) {
        for (Tower* tower : LevelControl::I().GetOtherTower(skillCamp)) tower->ChangeScore(skillCamp, -Whole(1), true);
        co_await BattleSeconds(1);
    }
}

Routine ArrowRainSkill::Tool1Skill() {
    const float inSecond = std::max(args[0], 1.0f);
    // If the level ends before the skill does, only this count ends the loop.
    for (int i = 0; i <= cdTime; ++i) {
        if (LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running)
            PlaySound(AudioDefine::skill_comonder4_1);
        for (int fallen = 0; fallen < inSecond; fallen += 2) {
            DropArrow();
            DropArrow();
            co_await BattleSeconds(2 / inSecond);
        }
    }
}

void ArrowRainSkill::DropArrow() {
    if (LevelControl::I().CurPlayState != Constant::PlayStateEnum::Running) return;
    const Vec3 from(TheRandom().Range(-20, 21) / 20.0f, 10, TheRandom().Range(-40, 41) / 15.0f + 3);
    Take("effect/scene/vekt_eff_jlss01", from, [this](Ref<SceneObject> arrow) {
        MoveTo(arrow, Coordinate::Y, 0, 1);
        Run(Land(arrow));
    });
}

Routine ArrowRainSkill::Land(Ref<SceneObject> arrow) {
    co_await BattleSeconds(1);
    const auto hit = WayLineControl::I().GetAllSoldierInRange(arrow->transform.Position(), 0.15f, skillCamp);
    if (!hit.empty()) {
        ShowEffect(EffectID::Skill4_1, hit.front()->V3_pos());
        hit.front()->ClearInSkill();
    }
    co_await BattleSeconds(0.8); // it sticks in the ground
    PutAway(arrow);
}

// ---- The mark

void AimSkill::OnDragBeginHandle() { PlaySound(AudioDefine::skill_comonder4_3_1); }

void AimSkill::Execute() {
    SkillBase::Execute();
    if (Ref<Tower> target = TakeTarget()) Run(Mark(target));
}

Routine AimSkill::Mark(Ref<Tower> target) {
    ShowEffect(EffectID::Skill4_3_1, target->V3_pos() + Vec3(0, 0.2f, 0));
    co_await BattleSeconds(0.8);
    // The archer's own camp may have taken it by now.
    if (!target->IsActive() || target->CampID() == skillCamp) co_return;
    ShowEffect(EffectID::Skill4_3_2, target->V3_pos());
    PlaySound(AudioDefine::skill_comonder4_3_2);
    PlaySound(AudioDefine::skill_comonder4_3_3);
    target->InAim = true;
}

void AimSkill::SkillEnd() {
    for (Tower* tower : LevelControl::I().GetOtherTower(skillCamp)) tower->InAim = false;
}

}

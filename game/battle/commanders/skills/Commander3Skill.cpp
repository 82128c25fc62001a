#include "game/battle/commanders/skills/Commander3Skill.hpp"
#include "engine/base/Random.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt {

using Constant::PlayStateEnum;

void Commander3Skill::CreateSkills() {
    skills = {Make<DemonInvasionSkill>(), Make<BloodPactSkill>(), Make<BloodThirstSkill>()};
}

// ---- Bats

void DemonInvasionSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseIceOrUp);
    PlaySound(AudioDefine::invasionAttack);
    const std::optional<Vec3> from = PointOfCell(0);
    if (!from) return;
    for (Tower* tower : LevelControl::I().GetEnemyTower(skillCamp))
        Throw("effect/scene/vekt_eff_bianfu", {*from, tower->V3_pos(), 0, 1.5f, 0, true},
              [this, tower = Ref<Tower>(tower)](Ref<SceneObject> bat) { Besiege(*tower, bat); });
}

// Called in every step of the battle while the bats are there.
void DemonInvasionSkill::Besiege(Tower& tower, Ref<SceneObject> bat) {
    if (LevelControl::I().CurPlayState != PlayStateEnum::Running) return;
    if (!tower.IsActive() || tower.CampID() == skillCamp) {
        if (tower.towerState == TowerState::Invasion) tower.towerState = TowerState::Normal;
        return PutAway(bat);
    }
    if (tower.towerState == TowerState::Invasion) return;
    tower.towerState = TowerState::Invasion;
    WayLineControl::I().RemoveStarAllLine(tower);
}

void DemonInvasionSkill::SkillEnd() {
    PutAllAway();
    for (Tower* tower : AllTowers())
        if (tower->towerState == TowerState::Invasion) tower->towerState = TowerState::Normal;
}

// ---- Pact

void BloodPactSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseFireOrDown);
    SetUndead(true);
    PlaySound(AudioDefine::bloodPactAttack);
}

void BloodPactSkill::SkillEnd() { SetUndead(false); }

void BloodPactSkill::Reset() {
    if (inSkill) SetUndead(false);
    SkillBase::Reset();
}

void BloodPactSkill::SetUndead(bool on) {
    for (const Own<Soldier>& soldier : WayLineControl::I().GetAllSoldiers_campid(skillCamp)) soldier->isUndead = on;
}

// ---- Thirst

void BloodThirstSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseLightOrRevert);
    PlaySound(AudioDefine::bloodThirstAttack);
    const Ref<Tower> drinker = TakeTarget();
    if (!drinker) return;
    for (Tower* tower : LevelControl::I().GetEnemyTower(skillCamp)) {
        tower->ChangeScore(tower->CampID(), -Whole(0), true);
        Throw("effect/scene/vekt_effect_xixue",
              {tower->V3_pos(), drinker->V3_pos(), TheRandom().Range(0.0f, 1.0f), 0.9f},
              [this, drinker](Ref<SceneObject> drop) {
                  PutAway(drop);
                  if (LevelControl::I().CurPlayState == PlayStateEnum::Running && drinker->IsActive() &&
                      drinker->CampID() == skillCamp)
                      drinker->ChangeScore(skillCamp, Whole(0), false);
              });
    }
}

}

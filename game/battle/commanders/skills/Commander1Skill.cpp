#include "game/battle/commanders/skills/Commander1Skill.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"

namespace Proj_vekt {

void Commander1Skill::CreateSkills() { skills = {Make<TreeSkill>(), Make<FireSkill>(), Make<LightSkill>()}; }

// ---- Thorns

void TreeSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseIceOrUp);
    for (Tower* tower : LevelControl::I().GetEnemyTower(skillCamp)) {
        tower->PlayIceEffect();
        tower->towerState = TowerState::Tree;
    }
    PlaySound(AudioDefine::treeAttack);
    WayLineControl::I().RemoveAllSoldier_campId(skillCamp);
}

void TreeSkill::SkillEnd() {
    bool freed = false;
    for (Tower* tower : LevelControl::I().GetOtherTower(skillCamp)) {
        if (tower->towerState != TowerState::Tree) continue;
        tower->towerState = TowerState::Normal;
        tower->PlayTreeEndEffect();
        freed = true;
    }
    if (freed) PlaySound(AudioDefine::treeAttack2);
}

// ---- Fire

void FireSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseFireOrDown);
    Run(Tool2Skill());
}

Routine FireSkill::Tool2Skill() {
    for (int i = 0; i < args[0]; ++i) {
        ThrowBall();
        co_await BattleSeconds(cdTime / args[0]);
    }
}

void FireSkill::ThrowBall() {
    const Ref<Tower> tower = AnyOf(AllTowers());
    const std::optional<Vec3> from = PointOfCell(1);
    if (!tower || !from) return;
    const Vec3 to = tower->V3_pos() + Vec3(0, 0.2f, 0);
    PlaySound(AudioDefine::boss_1_2_1);
    Throw("effect/scene/skill_fire_1", {*from, to, 1.5f, Distance(*from, to) / 10 + 0.3f, 180},
          [this, tower](Ref<SceneObject> ball) {
              PutAway(ball);
              if (tower->IsActive()) Hit(*tower);
          });
}

void FireSkill::Hit(Tower& tower) {
    const bool own = tower.CampID() == skillCamp;
    tower.ChangeScore(tower.CampID(), own ? Whole(2) : -Whole(1), true);
    ShowEffect(own ? EffectID::Skill2_1 : EffectID::Skill2_2, tower.V3_pos() + Vec3(0, own ? 0 : 0.2f, 0));
    PlaySound(own ? AudioDefine::game_support_recover : AudioDefine::boss_1_2_2);
}

// ---- Lightning

void LightSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseLightOrRevert);
    if (Ref<Tower> target = TakeTarget()) Run(Strike(target));
}

Routine LightSkill::Strike(Ref<Tower> target) {
    cloud_ = ShowEffect(EffectID::Skill3_1, target->V3_pos());
    co_await BattleSeconds(0.3);
    GameModule::Effect().Close(cloud_);
    PlaySound(AudioDefine::skill_boom);
    if (!target->IsActive()) co_return;
    ShowEffect(EffectID::Skill3_2, target->V3_pos());
    ShowEffect(EffectID::Skill3_3, target->V3_pos());
    target->ChangeScore(skillCamp, -Whole(0), true);
}

void LightSkill::Reset() {
    SkillBase::Reset();
    GameModule::Effect().Close(cloud_);
}

}

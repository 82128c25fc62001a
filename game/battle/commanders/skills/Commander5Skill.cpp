#include "game/battle/commanders/skills/Commander5Skill.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/tools/GameMathTool.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"

namespace Proj_vekt {

void Commander5Skill::CreateSkills() {
    skills = {Make<InspireSkill>(), Make<AddSoldierSkill>(), Make<ComeDownSkill>()};
}

// Only whole steps count: a factor of 2.5 doubles the value.
int Commander5Skill::Inspired(int camp, int baseValue, int value) const {
    const Ref<SkillBase> skill = GetSkill(SkillType::Inspire);
    return camp == campId && skill->inSkill ? value + baseValue * static_cast<int>(skill->args[0] - 1) : value;
}

int Commander5Skill::GetSoldierAttack(int camp, int baseValue, int value) const {
    return Inspired(camp, baseValue, value);
}

int Commander5Skill::GetSoldierOccupyValue(int camp, int baseValue, int value) const {
    return Inspired(camp, baseValue, value);
}

void InspireSkill::Execute() {
    PlaySound(AudioDefine::skill_comonder5_1_1);
    SkillBase::Execute();
}

// ---- Ghosts

void AddSoldierSkill::Execute() {
    SkillBase::Execute();
    PlaySound(AudioDefine::skill_comonder5_2_1);
    Run(Tool2Skill());
}

Routine AddSoldierSkill::Tool2Skill() {
    const int count = Whole(0);
    for (int i = 0; i < count; ++i) {
        const Ref<Tower> tower = AnyOf(LevelControl::I().GetEnemyTower(skillCamp));
        if (!tower) co_return;
        Summon(*tower);
        co_await BattleSeconds(cdTime / static_cast<float>(count));
    }
}

void AddSoldierSkill::Summon(Tower& tower) {
    constexpr float Near = 0.3f;
    constexpr int Attack = 1, NormalTroops = 1;
    const LevelControl& level = LevelControl::I();
    const float far = std::max(level.GetMixDistance(tower) - 0.1f, Near);
    const Vec2 place = GameMathTool::randomPoint(tower.V3_pos().x, tower.V3_pos().z, Near, far);
    const Vec3 point = DeadSoldier::OnLand({place.x, 0, place.y}, tower);
    const int model = skillCamp == Constant::Global::PlayCampID
                          ? PlayerControl::I().GetSkinEntityByType(NormalTroops, 0)
                          : PlayerControl::I().GetSkinEntityByRandomType(NormalTroops, skillCamp);
    const Ref<SceneObject> figure = LoadPrefabControl::I().GetEntityObject(model, false);
    if (!figure) return;
    Soldier::SetSoldierColor(figure, skillCamp);
    figure->transform.SetPosition(point);
    figure->transform.SetLocalScale(ConfigMgr::shipScale);
    figure->transform.SetRotation(Quat(1, 0, 0, 0));
    marchers_.push_back(Make<DeadSoldier>());
    marchers_.back()->Init(figure, point, tower, Attack, skillCamp);
    ShowEffect(EffectID::Skill5_2, point);
}

void AddSoldierSkill::SkillInUpdate1(float dt) { DeadSoldier::MoveAll(marchers_, dt); }

void AddSoldierSkill::Reset() {
    SkillBase::Reset();
    for (const Own<DeadSoldier>& marcher : std::exchange(marchers_, {})) marcher->Clear();
}

// ---- The landing

void ComeDownSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseLightOrRevert);
    const Ref<Tower> target = TakeTarget();
    if (!target) return;
    const bool own = target->CampID() == skillCamp;
    PlaySound(own ? AudioDefine::skill_comonder5_3_1 : AudioDefine::skill_comonder5_3_2);
    ShowEffect(own ? EffectID::Skill5_3_2 : EffectID::Skill5_3_1, target->V3_pos());
    target->ChangeScoreInSerial(skillCamp, own ? Whole(0) : -Whole(0));
}

}

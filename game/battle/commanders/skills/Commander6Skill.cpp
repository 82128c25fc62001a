#include "game/battle/commanders/skills/Commander6Skill.hpp"
#include "engine/base/Random.hpp"
#include "engine/render/ParticleSystem.hpp"
#include "engine/render/SpriteRenderer.hpp"
#include "game/base/AudioControl.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"

namespace Proj_vekt {

void Commander6Skill::CreateSkills() { skills = {Make<WeakSkill>(), Make<AllRevertSkill>(), Make<DrugSkill>()}; }

int Commander6Skill::GetSoldierAttack(int camp, int baseValue, int value) const {
    return IsWeak(camp) ? std::max(value - baseValue, 0) : value;
}

int Commander6Skill::GetSoldierReinforceValue(int camp, int baseValue, int value) const {
    return IsWeak(camp) ? value - baseValue : value;
}

void WeakSkill::Execute() {
    PlaySound(AudioDefine::skill_comonder6_1_1);
    SkillBase::Execute();
}

// ---- The feast

void AllRevertSkill::Execute() {
    SkillBase::Execute();
    Run(Tool1Skill());
    PlaySound(AudioDefine::skill_comonder6_2_1);
}

Routine AllRevertSkill::Tool1Skill() {
    std::vector<Ref<Tower>> towers;
    for (Tower* tower : LevelControl::I().GetCampAllTower(skillCamp)) towers.push_back(tower);
    for (int i = 0; i < static_cast<int>(cdTime); ++i) {
        for (const Ref<Tower>& tower : towers) // except those that have fallen
            if (tower && tower->IsActive() && tower->CampID() == skillCamp)
                tower->ChangeScore(skillCamp, Whole(0), false);
        co_await BattleSeconds(1);
    }
}

// ---- Poison

bool DrugSkill::Effective() const { return skillCamp != Constant::Global::PlayCampID || chosen_; }

std::optional<Vec3> DrugSkill::FieldPoint(float x, float y) const {
    const RayHit hit = SkillControl::I().GetRaycastHit(x, y, GameControl::I().GameCamera, Constant::Layers::Scenes10);
    const bool inField = hit && std::abs(hit.point.x) < 2.5f && hit.point.z > 0.5f && hit.point.z < 5;
    return inField ? std::optional(hit.point) : std::nullopt;
}

void DrugSkill::OnDragBeginHandle() {
    constexpr int Marker = 104;
    areaMarker_ = LoadPrefabControl::I().GetEntityObject(Marker, true);
    if (!areaMarker_) return;
    areaMarker_->transform.SetLocalScale(Vec3(0.25f));
    if (Ref<SpriteRenderer> picture = areaMarker_->GetInTree<SpriteRenderer>())
        picture->color = {0.93f, 0.44f, 0.97f, 1};
    areaMarker_->SetActive(false);
}

void DrugSkill::OnDragMoveHandle(float x, float y) {
    if (!areaMarker_) return;
    const std::optional<Vec3> point = FieldPoint(x, y);
    areaMarker_->SetActive(point.has_value());
    if (point) areaMarker_->transform.SetPosition(*point);
}

bool DrugSkill::OnDragEndHandle(float x, float y) {
    HideMarker();
    const std::optional<Vec3> point = inSkill ? std::nullopt : FieldPoint(x, y);
    if (point) chosen_ = point;
    return point.has_value();
}

void DrugSkill::Execute() {
    SkillBase::Execute();
    target_ = std::exchange(chosen_, std::nullopt);
    if (skillCamp != Constant::Global::PlayCampID) {
        const Ref<Tower> tower = AnyOf(LevelControl::I().GetPlayerTower());
        if (tower)
            target_ =
                tower->V3_pos() + Vec3(TheRandom().Range(-20, 21) / 100.0f, 0, TheRandom().Range(-20, 21) / 100.0f);
    }
    const std::optional<Vec3> from = PointOfCell(2);
    if (!target_ || !from) return;
    PlaySound(AudioDefine::boss_1_2_1);
    Throw("effect/scene/vekt_eff_wyys04", {*from, *target_, 1.5f, 1, 180},
          [this](Ref<SceneObject> flask) { Break(flask); });
}

void DrugSkill::Break(Ref<SceneObject> flask) {
    constexpr int Area = 103;
    constexpr float AreaSeconds = 7; // how long its particles last
    PutAway(flask);
    if (!inSkill) return;
    PlaySound(AudioDefine::skill_comonder6_3_1);
    if (AudioControl::I().IsSoundEffect())
        soundIds_ = GameModule::Audio().Play(AudioCompositeType::Parallel, {AudioDefine::skill_comonder6_3_2});
    areaObject_ = LoadPrefabControl::I().GetEntityObject(Area, false);
    if (!areaObject_) return;
    areaObject_->transform.SetPosition(*target_);
    areaObject_->transform.SetLocalScale(Vec3(1));
    for (const Ref<ParticleSystem>& part : areaObject_->GetAllInTree<ParticleSystem>()) {
        part->SetSpeed(AreaSeconds / std::max(cdTime - 1, 1.0f));
        part->Play();
    }
}

void DrugSkill::SkillInUpdate2(float dt) {
    if (!target_) return;
    tickTimer_ += dt;
    clearTimer_ += dt;
    // The steps add up to slightly less than a second, and the last tick must come before the skill ends.
    if (tickTimer_ > 1 - dt / 2) {
        tickTimer_ -= 1;
        for (Tower* tower : LevelControl::I().GetTowerListInRange(*target_, Radius, skillCamp)) {
            tower->towerState = TowerState::Drug;
            tower->ChangeScore(skillCamp, -Whole(0), true);
        }
    }
    // The flask flies for a second.
    if (timer > 1 && clearTimer_ > 0.2f) {
        clearTimer_ = 0;
        for (const Own<Soldier>& soldier : WayLineControl::I().GetAllSoldierInRange(*target_, Radius, skillCamp))
            soldier->ClearInSkill();
    }
}

void DrugSkill::SkillEnd() {
    for (Tower* tower : LevelControl::I().GetOtherTower(skillCamp)) tower->towerState = TowerState::Normal;
    Clean();
}

void DrugSkill::Reset() {
    SkillBase::Reset();
    Clean();
}

void DrugSkill::HideMarker() {
    if (areaMarker_) areaMarker_->SetActive(false);
    areaMarker_ = nullptr;
}

void DrugSkill::Clean() {
    tickTimer_ = clearTimer_ = 0;
    chosen_ = target_ = std::nullopt;
    HideMarker();
    if (areaObject_) areaObject_->SetActive(false);
    areaObject_ = nullptr;
    for (int sound : std::exchange(soundIds_, {})) GameModule::Audio().StopParallelAudioByGUID(sound);
}

}

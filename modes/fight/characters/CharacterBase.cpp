#include "modes/fight/characters/CharacterBase.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/skills/SkillBase.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"

namespace Proj_morlu::Fight {

void CharacterBase::Init(int configId, Fight::CampType camp) {
    CharacterConfig = *ConfigMgr::Instance().dicCharacter.Find(configId);
    Attack = CharacterConfig.attack;
    HP = CharacterConfig.HP;
    CampType = camp;
    BuildSkills();
    updateId_ = UpdateManager::AddHandle({this, &CharacterBase::Update});
    ResLoadHelper::LoadPrefab(CharacterConfig.model, {this, &CharacterBase::OnModelLoaded});
}

void CharacterBase::BuildSkills() {
    for (int id : CharacterConfig.skillIds) {
        const SkillConfig* row = ConfigMgr::Instance().dicSkill.Find(id);
        if (!row) {
            CLog::Error(Format("角色{0} 的技能配置有误, 不存在{1} 技能", CharacterConfig.id, id));
            continue;
        }
        float seconds = static_cast<float>(row->CD) * 0.001f;
        skills_[id] = {.CDTimer = seconds * 0.5f, .CD = seconds};
        if (row->playEID != 0) EffectDefine::PreLoadEffect(row->playEID);
    }
}

// --- The model

void CharacterBase::OnModelLoaded(Own<ResourcesInfo> info) {
    if (disposed_) return;
    CharacterObject = info->Instantiate(GameDefine::OutsideCamreaPos, Quat(1, 0, 0, 0), false);
    if (!CharacterObject) {
        CLog::Error("This creature has no model", CharacterConfig.id, CharacterConfig.model);
        return Dispose();
    }
    CharacterObject->SetLayer(FightConst::GetLayerByCamp(CampType));
    animator_ = CharacterObject->GetInTree<Animator>(Inactive::Include);
    if (animator_) animaParams_ = animator_->Parameters();
    collider_ = CharacterObject->Get<Collider>();
    if (collider_) collider_->SetEnabled(false);
    skillPoint_ = CharacterObject->FindBelow(FightConst::SkillPoint);
    showPoint_ = CharacterObject->FindBelow(FightConst::ShowPoint);
    renderer_ = CharacterObject->GetInTree<Renderer>(Inactive::Include);
    ResLoadHelper::LoadPrefab(FightConst::HP_Pat, {this, &CharacterBase::OnHealthBarLoaded});
}

void CharacterBase::OnHealthBarLoaded(Own<ResourcesInfo> info) {
    if (disposed_ || !CharacterObject) return;
    healthBar_ = info->Instantiate(false);
    if (healthBar_) health_ = FightConst::SetCharacterHP(CampType, healthBar_);
    SetCharacterPos(GridIndex);
    OnCharacterReady();
}

void CharacterBase::OnCharacterReady() {
    CharacterName = FightControl::I().AddLevelCharacter(*this);
    states_ = &GameFrameEntry::GetModule<FsmManager>().CreateFsm<CharacterBase>(CharacterName, this, MakeStates());
    // A creature that loads late goes straight into the fight; one that was bought or merged pops up.
    if (LevelControl::I().ActiveUpdate)
        SetActive(true);
    else if (FightControl::I().ActiveUpdate)
        PopUp();
}

void CharacterBase::PopUp() {
    Transform& transform = CharacterObject->transform;
    Vec3 scale = transform.LocalScale();
    transform.SetLocalScale(scale * 0.4f);
    ScaleTo(CharacterObject, scale, 0.3).SetEase(Ease::OutBack).SetUnscaled();
}

void CharacterBase::Dispose() {
    if (std::exchange(disposed_, true)) return;
    IsDead = true;
    ActiveUpdate = false;
    UpdateManager::RemoveHandleById(updateId_);
    if (states_) GameFrameEntry::GetModule<FsmManager>().DestroyFsm(states_);
    Destroy(CharacterObject);
    Destroy(healthBar_);
    FightControl::I().RemoveLevelCharacter(*this);
}

void CharacterBase::SetCharacterPos(Cell cell) {
    GridIndex = cell;
    SetCharacterPos(LevelControl::I().GetGridPos(CampType, cell, true));
}

void CharacterBase::SetCharacterPos(Vec3 localPosition) {
    if (!CharacterObject || IsDead) return;
    bool isPlayer = CampType == Fight::CampType::Player;
    Ref<SceneObject> area = isPlayer ? LevelControl::I().PlayerArea : LevelControl::I().EnmeyArea;
    if (CharacterObject->Parent() != area) {
        CharacterObject->SetParent(area, KeepPose::World);
        CharacterObject->transform.SetEuler({0, isPlayer ? 0.0f : 180.0f, 0});
    }
    CharacterObject->transform.SetLocalPosition(localPosition);
    CharacterObject->SetActive(true);
}

void CharacterBase::SetActive(bool active) {
    ActiveUpdate = active;
    if (collider_) collider_->SetEnabled(active);
    if (healthBar_) {
        healthBar_->transform.SetPosition(ShowPoint());
        healthBar_->SetActive(active);
    }
    if (active && states_ && !states_->IsRunning()) states_->Start(FirstState());
}

void CharacterBase::PlayAnima(const char* name) {
    if (!animator_) return;
    if (std::ranges::find(animaParams_, name) != animaParams_.end())
        animator_->SetTrigger(name);
    else
        animator_->Play(name);
}

// Turns part of the way in each frame: fast at first, and done after about the time in the table.
void CharacterBase::RotateToTarget(Ref<CharacterBase> target, bool tween) {
    if (!target || !target->CharacterObject || !CharacterObject) return;
    Transform& transform = CharacterObject->transform;
    Quat before = transform.Rotation();
    transform.LookAt(target->CharacterObject->transform.Position());
    if (!tween) return;
    float left = 1 - Clamp01(engine::Time().DeltaTime() / FightConst::Character_Rotate_Time());
    transform.SetRotation(glm::slerp(before, transform.Rotation(), 1 - left * left));
}

void CharacterBase::MakeRoom() {
    constexpr float room = 0.75f, speed = 0.9f;
    if (!TargetCharacter || !TargetCharacter->CharacterObject) return;
    Transform& transform = CharacterObject->transform;
    Vec3 forward = (TargetCharacter->CharacterObject->transform.Position() - transform.Position()).Normalized();
    Vec3 side{forward.z, 0, -forward.x};
    float push = 0;
    bool isBefore = true; // of two in the same place, one goes left and one right
    for (const Ref<CharacterBase>& other : FightControl::I().GetCharactersByCamp(CampType, true)) {
        if (other == this) {
            isBefore = false;
            continue;
        }
        Vec3 away = transform.Position() - other->CharacterObject->transform.Position();
        float sideways = Dot(away, side), overlap = 1 - away.Length() / room;
        bool toTheRight = std::abs(sideways) > 0.02f ? sideways > 0 : isBefore;
        if (overlap > 0) push += toTheRight ? overlap : -overlap;
    }
    if (push == 0) return;
    transform.SetPosition(transform.Position() +
                          side * (std::clamp(push, -1.0f, 1.0f) * speed * engine::Time().DeltaTime()));
}

Vec3 CharacterBase::PhysicPoint() const { return skillPoint_ ? skillPoint_->transform.Position() : Vec3(); }
Vec3 CharacterBase::ShowPoint() const { return showPoint_ ? showPoint_->transform.Position() : Vec3(); }

// --- The fight

void CharacterBase::Update() {
    if (healthBar_ && !IsDead) healthBar_->transform.SetPosition(ShowPoint());
    if (!ActiveUpdate) return;
    for (auto& [id, skill] : skills_) skill.CDTimer += engine::Time().DeltaTime();
    std::erase_if(attackers_, [](const Ref<CharacterBase>& attacker) { return !attacker || attacker->IsDead; });
}

float CharacterBase::AttackDistance() const {
    double distance = CharacterConfig.attackDis;
    if (TargetCharacter && !TargetCharacter->IsDead) distance += TargetCharacter->CharacterConfig.attackDis;
    return static_cast<float>(distance);
}

int CharacterBase::GetPlaySkill() const {
    for (const auto& [id, skill] : skills_)
        if (skill.CDTimer >= skill.CD) return id;
    return -1;
}

void CharacterBase::PlaySkill(int skillId, Ref<CharacterBase> target) {
    CharacterSkill* skill = skills_.Find(skillId);
    if (!skill || skill->CDTimer < skill->CD) return;
    skill->CDTimer = 0;
    PlayAnima(FightConst::Anima_Attack);
    UpdateManager::Instance()->StartRoutine(ReleaseSkill(skillId, target));
}

Routine CharacterBase::ReleaseSkill(int skillId, Ref<CharacterBase> target) {
    const SkillConfig row = *ConfigMgr::Instance().dicSkill.Find(skillId);
    co_await Seconds(row.playDelay * 0.001);
    // A dead creature still lands its blow.
    if (disposed_ || !target || target->IsDisposed()) co_return;
    skills_[skillId].CDTimer = 0;
    Own<SkillBase> skill = FightConst::GetSkill(row.type);
    if (!skill) co_return;
    skill->Init(skillId, CampType);
    skill->SetSkillData(this, target);
}

Ref<CharacterBase> CharacterBase::GetTargetCharacter() const {
    for (auto attacker = attackers_.rbegin(); attacker != attackers_.rend(); ++attacker)
        if (*attacker && !(*attacker)->IsDead) return *attacker;
    Ref<CharacterBase> nearest;
    float least = std::numeric_limits<float>::infinity();
    for (const Ref<CharacterBase>& other : FightControl::I().GetCharactersByCamp(CampType, false)) {
        if (!other->CanbeAttacked) continue;
        float distance = FightConst::GetCharacterDis(const_cast<CharacterBase*>(this), other);
        if (distance >= least) continue;
        least = distance;
        nearest = other;
    }
    return nearest;
}

void CharacterBase::UnderAttack(const SkillBase& skill) {
    bool shrugsOff = CampType == Fight::CampType::Player && !std::exchange(isFirstUnderAttack_, true) &&
                     LevelControl::I().LevelId() <= ConfigMgr::Instance().settingConfig.Character_DefendLevel;
    if (!shrugsOff) {
        HP -= skill.Hurt();
        if (renderer_) UpdateManager::Instance()->StartRoutine(Flash());
    }
    if (health_)
        health_->Own().SetFloat(FightConst::HP_MatProgress,
                                static_cast<float>(HP) / static_cast<float>(CharacterConfig.HP));
    MsgDispatcher::SendMessage(GlobalEventType::Fight_UnderAttack, {const_cast<SkillBase*>(&skill), this});
    LevelControl::I().CharacterUnderAttack(*this, skill);
    if (HP >= 1 && skill.Belong) TurnOn(skill.Belong);
}

Routine CharacterBase::Flash() {
    renderer_->Own().SetFloat(FightConst::Shader_FlashLight, 1);
    co_await Seconds(FightConst::Shader_FlashLight_Wait);
    if (renderer_) renderer_->Own().SetFloat(FightConst::Shader_FlashLight, 0);
}

void CharacterBase::TurnOn(Ref<CharacterBase> attacker) {
    if (attacker == TargetCharacter) return attackers_.push_back(attacker);
    double tauntDistance = CharacterConfig.attackDis * FightConst::Character_AttackTauntMul();
    if (FightConst::GetCharacterDis(this, attacker) > tauntDistance ||
        std::ranges::find(attackers_, attacker) != attackers_.end())
        return;
    attackers_.push_back(attacker);
    TargetCharacter = attacker;
    RotateToTarget(attacker, false);
    ResetSkillCD();
}

void CharacterBase::ResetSkillCD() {
    for (auto& [id, skill] : skills_)
        skill.CDTimer = skill.CD * static_cast<float>(ConfigMgr::Instance().settingConfig.Character_CDPercent) * 0.01f;
}

void CharacterBase::CharacterDead() {
    IsDead = true;
    SetActive(false);
    MsgDispatcher::SendMessage(GlobalEventType::Fight_Dead, {this});
}

}

#include "game/battle/field/bosses/Boss.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"

namespace Proj_vekt {
namespace {

constexpr int CommonEffects = 821;
constexpr int TallModels = 810; // figures from this model on hold their missiles elsewhere
constexpr float SpellTick = 0.5f;

}

// ---- The level begins and ends

void Boss::Init(int index, const StarInfoCfg& record) {
    const CampConfig* camp = GameModule::Config().dicCamp.Find(record.CampID);
    SetValues(index, record, SoldierType::None, record.StartScore);
    radius_ = 0.3f;
    IsAutoAddScore = false;
    soldierId_ = camp ? camp->bossSoldierId : 0;
    int modelId = camp ? camp->bossModelId : 0;
    SetModel(LevelControl::I().GetBossObj(modelId), 180);
    if (gameObj()) FindParts(modelId);
}

void Boss::FindParts(int modelId) {
    Ref<SceneObject> model = gameObj();
    animator_ = model->Get<Animator>();
    bulletRoot_ = model->Find("bulletRoot");
    fire_ = model->FindBelow("vekt_effect_boss01_03");
    rainArea_ = model->Find("vekt_effect_boss05_01");
    drums_ = model->Find("heroBossSkill_up");
    ghost_ = model->Find("VY4_bossJS_05");
    ghostRoot_ = model->Find("root_deadSoldier");
    auto first = [&](std::initializer_list<const char*> names) {
        Ref<SceneObject> found;
        for (const char* name : names)
            if (!found) found = model->Find(name);
        return found;
    };
    missiles_ = {first({"vekt_effect_boss02_02", "vekt_effect_boss04_05"}),
                 first({"vekt_effect_boss01_04", "vekt_effect_boss04_04"})};
    if (CampID() == 5)
        hands_ = {fire_, fire_};
    else if (modelId >= TallModels)
        hands_ = {model->FindBelow("bomnPos"), model->FindBelow("bomnPos")};
    else
        hands_ = {model->FindBelow("Bone002"), model->FindBelow("Bone003")};
    for (const Ref<SceneObject>& part : {fire_, rainArea_, drums_, ghost_, missiles_[0], missiles_[1]})
        ShowPart(part, false);

    common_ = LoadPrefabControl::I().InstantiatePrefabByRes(CommonEffects, model);
    if (common_) {
        common_->transform.SetLocalPosition({});
        common_->transform.SetLocalRotation(Quat(1, 0, 0, 0));
        common_->transform.SetLocalScale(Vec3(1));
        marks_ = {.tree = common_->Find("skill_tree"),
                  .speedDown = common_->Find("skill_speedDown"),
                  .pointRed = common_->Find("hero_sanjiao_red"),
                  .pointBlue = common_->Find("hero_sanjiao_blue")};
        if (marks_.tree) marks_.treeAnimator = marks_.tree->Get<Animator>();
        for (SceneObject* mark : common_->Children()) mark->SetActive(false);
    }
    ShowPart(model->Find("bossCommonEffectRoot/vekt_effect_shuibo"), LevelControl::I().SceneId() == 19);
    ground_ = model->Find("VY4_DK");
    ShowPart(ground_, false);
    for (SceneObject* part : model->Children())
        if (part->ActiveSelf()) body_.push_back(part);
    for (const Ref<SceneObject>& part : body_) part->SetActive(false);
}

void Boss::Clear() {
    StopRoutine(skill_);
    spell_ = Spell::None;
    speedUpLeft_ = 0;
    PutAwayMissiles();
    if (Ref<SceneObject> model = gameObj()) {
        KillTweens(model);
        model->transform.SetLocalScale(Vec3(1));
        for (const Ref<SceneObject>& part : body_) part->SetActive(true);
        Pose(0); // the next level may use the same figure
        for (const Ref<SceneObject>& part : {fire_, rainArea_, drums_}) ShowPart(part, false);
        Destroy(common_);
    }
    body_.clear();
    Tower::Clear();
}

void Boss::StartAni(Action onDone) {
    Ref<SceneObject> model = gameObj();
    if (!model) return onDone();
    ShowEffect(EffectID::boss_start, V3_pos() + Vec3(0, 0, 0.2f));
    for (const Ref<SceneObject>& part : body_) part->SetActive(true);
    model->transform.SetLocalScale(Vec3(0.01f));
    ScaleTo(model, 1, 1).OnDone([this, self = Own<Boss>(this), onDone] {
        // Only in some worlds can the boss break through the ground.
        int level = (LevelControl::I().CurLevel() - 1) % 100;
        if (ground_ && (std::abs(level) <= 19 || (level >= 60 && level <= 79))) {
            Vec3 place = ground_->transform.LocalPosition();
            ground_->transform.SetLocalPosition({place.x, 0.01f, place.z});
            ground_->SetActive(true);
        }
        onDone();
    });
}

// ---- A tower that nobody can take

void Boss::ChangeScore(int campId, int amount, bool inner) {
    if (amount == 0) return;
    const bool stood = Score() > 0;
    Tower::ChangeScore(campId, amount, inner);
    MsgDispatcher::SendMessage(GlobalEventType::BossHealthChange, {Score()});
    if (stood && Score() == 0) Fall();
}

void Boss::PutAwayMissiles() {
    BuryDead();
    if (bulletRoot_)
        for (SceneObject* missile : bulletRoot_->Children()) Destroy(missile);
}

// The boss bursts before the victory screen covers it. Its roads, soldiers and missiles go with it.
void Boss::Fall() {
    StopRoutine(skill_);
    if (spell_ != Spell::None) EndSpell();
    PutAwayMissiles();
    for (const Ref<WayLine>& line : WayLineControl::I().GetStarAllLine(IndexID())) {
        line->RemoveLine(*this);
        line->RemoveLine(*line->GetOtherTower(*this));
    }
    for (const Own<Soldier>& soldier : WayLineControl::I().GetAllSoldiers_campid(CampID())) soldier->ClearInSkill();
    ShowEffect(EffectID::boss4_1, V3_pos());
    PlaySound(AudioDefine::skill_boom);
    Ref<SceneObject> model = gameObj();
    if (!model) return;
    KillTweens(model);
    Sequence fall;
    fall.Append(ScaleTo(model, {1.2f, 0.75f, 1.2f}, 0.15)).Append(ScaleTo(model, 0.01f, 0.45).SetEase(Ease::InBack));
}

Soldier& Boss::GetSoldierEntity() { return NewSoldier(soldierId_); }

void Boss::RefreshSkillEffects() {
    ShowPart(marks_.speedDown, SkillControl::I().IsUsedAgainst(SkillType::SpeedDown, CampID()));
}

void Boss::Update(float dt) {
    Tower::Update(dt);
    UpdateSpell(dt);
    DeadSoldier::MoveAll(dead_, BattleControl::StepSeconds);
    if (speedUpLeft_ > 0 && (speedUpLeft_ -= dt) <= 0) {
        ShowPart(drums_, false);
        Pose(0);
    }
}

// ---- Spells

void Boss::Cast(Spell spell, Vec3 center) {
    spell_ = spell;
    spellCenter_ = center;
    spellLeft_ = static_cast<float>(spell == Spell::Dizzy ? values_.skill2_duration : values_.skill1_duration);
    spellTick_ = SpellTick;
}

void Boss::UpdateSpell(float dt) {
    if (spell_ == Spell::None) return;
    if ((spellLeft_ -= dt) < 0) return EndSpell();
    if (spell_ == Spell::Dizzy || (spellTick_ += dt) < SpellTick) return;
    spellTick_ -= SpellTick;
    for (Tower* tower : LevelControl::I().GetAllPlayerAndOther())
        if (Distance(tower->V3_pos(), spellCenter_) <= values_.skill1_second)
            tower->towerState = spell_ == Spell::Fire ? TowerState::Fire : TowerState::Rain;
}

void Boss::EndSpell() {
    Spell ended = std::exchange(spell_, Spell::None);
    LevelControl& level = LevelControl::I();
    for (Tower* tower : ended == Spell::Dizzy ? level.GetPlayerTower() : level.GetAllPlayerAndOther())
        tower->towerState = TowerState::Normal;
    if (ended == Spell::Dizzy) {
        for (const Own<Tower>& tower : level.list_tower) tower->SetDizzyEffectShow(false);
        return;
    }
    ShowPart(ended == Spell::Fire ? fire_ : rainArea_, false);
    Pose(0);
}

}

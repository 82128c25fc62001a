#include "game/battle/field/towers/Tower.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

constexpr int TowerModel = 101;
constexpr Vec3 Up(0, 1, 0);
constexpr float HitPause = 0.3f;

// Advances a timer. When it reaches the period, starts the next one and returns true.
bool Every(float& timer, float period, float dt) {
    timer += dt;
    if (timer < period) return false;
    timer -= period;
    return true;
}

bool IsPlayer(int camp) { return camp == LevelControl::I().PlayerCampID; }

}

void Tower::Init(int index, const StarInfoCfg& record) {
    SetValues(index, record, GameModule::Config().GetShipType(record.ShipID), BattleControl::GetDispatchScoreNum(2));
    SetModel(LoadPrefabControl::I().GetEntityObject(TowerModel, false), -135);
    RefreshCanvas(true);
}

void Tower::SetValues(int index, const StarInfoCfg& record, SoldierType kind, int maxScore) {
    Clear();
    record_ = record;
    position_ = record.Position();
    index_ = index;
    camp_ = record.CampID;
    kind_ = kind;
    maxScore_ = maxScore;
    score_ = std::clamp(record.StartScore, 0, maxScore);
    grade_ = GradeOf(score_);
    active_ = true;
    RefreshDispatchValues();
}

void Tower::Clear() {
    active_ = false;
    if (dizzyEffect_) SetDizzyEffectShow(false);
    canvas_.Clear();
    shots_.Clear();
    if (model_) {
        StopIceEffect();
        if (Ref<SceneObject> effects = model_->Find("objEffectRoot"))
            for (SceneObject* effect : effects->Children()) effect->SetActive(false);
        model_->SetActive(false);
    }
    model_ = nullptr;
    towerBase_ = nullptr;
    marks_ = {};
    grade_ = lines_ = 0;
    growthTimer_ = stateTimer_ = lossTimer_ = aimTimer_ = arrowTimer_ = hitTimer_ = 0;
    nextVoice_ = 0;
    towerState = TowerState::Normal;
    IsAutoAddScore = true;
    InAim = false;
    serials_.clear();
    list_lineEntity.clear();
}

// ---- Troops

int Tower::GradeOf(int troops) {
    return troops > BattleControl::GetDispatchScoreNum(1) ? 2 : troops > BattleControl::GetDispatchScoreNum(0) ? 1 : 0;
}

void Tower::ChangeScore(int campId, int amount, bool inner) {
    if (amount == 0 || !active_) return;
    // Under a heavy attack, the effects of the hits would run into each other.
    if (campId != camp_ && !inner && hitTimer_ <= 0) {
        ShowEffect(EffectID::TowerScoreReduce, position_);
        hitTimer_ = HitPause;
    }
    int rest = score_ + amount;
    bool taken = rest < 1 && !inner && CanBeTaken();
    score_ = std::clamp(taken ? -rest : rest, 0, maxScore_);
    if (taken) ChangeCamp(campId);
    CheckGradeChange();
    LevelControl::I().SetScoreSumChangeOn();
    RefreshCanvas(false);
}

void Tower::ChangeScoreInSerial(int campId, int amount) {
    if (amount != 0) serials_.push_back({amount, 0});
}

void Tower::UpdateSerials(float dt) {
    if (serials_.empty()) return;
    for (Serial& serial : serials_) {
        if (!Every(serial.timer, 0.05f, dt)) continue;
        int step = serial.left > 0 ? 1 : -1;
        serial.left -= step;
        ChangeScore(camp_, step, true);
        if (score_ == 0) serial.left = 0;
    }
    std::erase_if(serials_, [](const Serial& serial) { return serial.left == 0; });
}

void Tower::CheckGradeChange() {
    int grade = GradeOf(score_);
    if (grade == grade_) return;
    if (grade > grade_) {
        ShowEffect(EffectID::TowerUpgrade_1, position_ + Up * 0.258f);
        ShowEffect(EffectID::TowerUpgrade_2, position_ + Up * 0.258f);
        PlaySound(AudioDefine::UpGrade);
    }
    grade_ = grade;
    RefreshDispatchValues();
    ShowGrade();
    if (canvas_.IsActive()) canvas_.SetUIPos(grade);
}

void Tower::RefreshDispatchValues() {
    spawnTime_ = BattleControl::GetSpawnTime(grade_, lines_);
    maxLines_ = BattleControl::GetDispatchLineNum(grade_);
    addScoreTime_ =
        BattleControl::GetDispatchAddScoreTime(grade_) / UpgradeControl::I().GetRiseRate(kind_, !IsPlayer(camp_));
}

// ---- Owners

void Tower::ChangeCamp(int camp) {
    int old = std::exchange(camp_, camp);
    LevelControl::I().RemoveStarAllLine(*this);
    RefreshDispatchValues();
    ShowCamp();
    if (camp != old) {
        if (std::int64_t now = GameModule::Time().GetNowTimeLong();
            now >= nextVoice_ && (IsPlayer(camp) || IsPlayer(old))) {
            PlaySound(IsPlayer(camp) ? AudioDefine::occupy01 : AudioDefine::occupy02);
            nextVoice_ = now + 1;
        }
        MsgDispatcher::SendMessage(Constant::Event::StarOccupy, {Value(this)});
        EndStates();
        Celebrate();
    }
    RefreshCanvas(true);
    LevelControl::I().RefreshCampInfo();
}

// Ends what skills have done to the tower, as far as it no longer applies to the new owner.
void Tower::EndStates() {
    InAim = false;
    const Ref<CommanderBase> opponent = SkillControl::I().opponent;
    if (!IsPlayer(camp_) &&
        (towerState == TowerState::Dizzy || towerState == TowerState::Rain || towerState == TowerState::Fire))
        towerState = TowerState::Normal;
    // When a skill ends, it only frees the towers of other camps, not those that its own camp has taken.
    if (!IsPlayer(camp_) && !(opponent && opponent->campId == camp_)) return;
    if (towerState == TowerState::Tree) {
        PlaySound(AudioDefine::treeAttack2);
        PlayTreeEndEffect();
        towerState = TowerState::Normal;
    } else if (towerState == TowerState::Drug) {
        towerState = TowerState::Normal;
    }
}

void Tower::ResetSkillState() {
    InAim = false;
    if (towerState == TowerState::Tree) PlayTreeEndEffect();
    towerState = TowerState::Normal;
    RefreshSkillEffects();
}

// ---- Soldiers

void Tower::SetLineNum(int count) {
    if (count != lines_) {
        lines_ = count;
        RefreshDispatchValues();
    }
    RefreshCanvas(false);
}

Soldier& Tower::GetSoldierEntity() { return NewSoldier(record_.ShipID); }

Soldier& Tower::NewSoldier(int soldierId) {
    Soldier& soldier = LevelControl::I().GetEmptySoldier();
    soldier.Init(soldierId, camp_, index_);
    return soldier;
}

void Tower::SoldierCollision(Own<Soldier> soldier) {
    int camp = soldier->CampID;
    if (camp == camp_ && IsMaxScore()) return PassOn(soldier);
    SkillControl& skills = SkillControl::I();
    int amount = camp == camp_ ? skills.GetSoldierReinforceValue(camp, soldier->Reinforce)
                               : -skills.GetSoldierOccupyValue(camp, soldier->Occupy);
    soldier->Clear(true);
    ChangeScore(camp, amount, false);
}

// A full tower passes its camp's soldiers on to its lines in turn.
void Tower::PassOn(Own<Soldier> soldier) {
    --soldier->Voyage;
    if (soldier->StarIndexID == index_ || !soldier->HasVoyage()) return soldier->Clear(true);
    WayLineControl::Lines lines = WayLineControl::I().GetTowerAllLine(*this);
    if (lines.empty()) {
        list_lineEntity.clear();
        return soldier->Clear(true);
    }
    auto next = std::ranges::find_if(
        lines, [this](const Ref<WayLine>& line) { return std::ranges::count(list_lineEntity, line) == 0; });
    if (next == lines.end()) {
        list_lineEntity.clear();
        next = lines.begin();
    }
    list_lineEntity.push_back(*next);
    (*next)->AddSoldier(*this, soldier);
}

// ---- Steps

void Tower::Update(float dt) {
    hitTimer_ -= dt;
    ShowPointers();
    if (kind_ == SoldierType::Arrow) Shoot(dt);
    shots_.Update(dt);
    UpdateSerials(dt);
    if (Every(stateTimer_, 0.2f, dt)) RefreshSkillEffects();
    if (active_) ChangeScore(camp_, Growth(dt) - Losses(dt), true);
}

int Tower::Growth(float dt) {
    bool grows =
        lines_ == 0 && IsAutoAddScore && towerState != TowerState::Tree && camp_ != 0 && kind_ != SoldierType::Arrow;
    return grows && Every(growthTimer_, addScoreTime_, dt);
}

int Tower::Losses(float dt) {
    const GameControl& game = GameControl::I();
    int loss = 0;
    if (towerState == TowerState::Rain && Every(lossTimer_, 1, dt)) loss += static_cast<int>(game.boss3Skill1Hit);
    if (towerState == TowerState::Fire && Every(lossTimer_, 1, dt)) loss += static_cast<int>(game.boss1Skill1Hit);
    if (InAim && Every(aimTimer_, 1, dt)) loss += SkillControl::I().GetAimLoss(camp_);
    return loss;
}

void Tower::Shoot(float dt) {
    if ((arrowTimer_ += dt) <= arrowInterval[grade_]) return;
    arrowTimer_ = 0;
    Vec3 from = position_ + Up * arrowHeight[grade_];
    if (Own<Soldier> soldier = WayLineControl::I().GetOneSoldierInRange(camp_, *this))
        shots_.Shoot(camp_, from, *soldier);
    else if (Tower* tower = LevelControl::I().GetOneTowerInRange(*this, camp_))
        shots_.Shoot(camp_, from, *tower);
}

}

#include "game/battle/field/camps/AICampController.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/guide/GuideControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <algorithm>
#include <map>

namespace Proj_vekt {

using Constant::Global::PlayCampID;

void AICamp::Init(int camp, int aiId) {
    IsActive = true;
    AI_id = aiId;
    campId = camp;
    delayTime_ = GameModule::Config().GetAIDelayTime(aiId);
    actionTimer_ = 0;
}

void AICamp::Updata(float dt) {
    if (delayTime_ > 0) {
        delayTime_ -= dt;
        return;
    }
    if ((actionTimer_ -= dt) >= 0) return;
    actionTimer_ += GameModule::Config().GetAIActionTime(AI_id);
    AICampController::I().AIGoToAction(campId, AI_id);
}

// ---- Who plays

void AICampController::InitInfo() {
    Clear();
    const LevelInfoCfg* level = LevelControl::I().CurLevelCfg();
    if (!level || PVPController::I().ActiveUpdate) return;
    for (const CampInfoCfg& camp : level->CampInfoCfgs)
        if (camp.CampID != 0 && camp.CampID != PlayCampID) camps_.emplace_back().Init(camp.CampID, camp.AIGrade);
    for (const StarInfoCfg& tower : level->StarInfoCfgs) {
        if (!tower.isBoss) continue;
        bossAction_.Init(tower.CampID, tower.bossSkillId);
        if (Ref<Boss> boss = LevelControl::I().curBoss) boss->InitSkillData(tower.bossSkillId);
    }
}

void AICampController::Clear() {
    camps_.clear();
    bossAction_.Clear();
}

void AICampController::OnGamePlayState(Constant::PlayStateEnum state) {
    if (state == Constant::PlayStateEnum::Enter) Clear();
}

void AICampController::Step(float dt) {
    // In this lesson nothing grows, and only a full tower may send: after a single hit the player couldn't do anything.
    if (GuideControl::I().curGuideStage == GuideStage::TowerUpgrade) return;
    // A turn can end the level, and with it all camps.
    for (std::size_t i = 0; i < camps_.size(); ++i) {
        AICamp camp = camps_[i];
        camp.Updata(dt);
        if (i < camps_.size()) camps_[i] = camp;
    }
    if (bossAction_.IsActive) bossAction_.Update(dt);
}

// ---- A turn

namespace {

// One camp's turn: it looks at its towers in random order until it has done enough.
class Turn {
public:
    Turn(int camp, int aiId)
        : camp_(camp), aiId_(aiId), type_(GameModule::Config().GetAIAIType(aiId)),
          left_(GameModule::Config().GetAIActionNum(aiId)) {}

    void Play(std::vector<Tower*> towers) {
        RandomHelper::Shuffle(towers);
        for (Tower* tower : towers)
            if (left_ <= 0 || !Use(*tower)) return;
    }

private:
    // False ends the turn.
    bool Use(Tower& tower) {
        AIActionEnum action = AICampController::I().GetStarAIAction(tower, aiId_, type_);
        if (action == AIActionEnum::None) return true;
        WayLineControl& lines = WayLineControl::I();
        std::vector<Tower*> attackers = lines.GetAllTowerPointThis(tower);
        RandomHelper::Shuffle(attackers);
        if (action == AIActionEnum::Protect) return Protect(tower, attackers);
        WayLineControl::Lines ways = lines.GetStarAllLine(tower.IndexID());
        if (!tower.IsCanAddLine() || ways.empty()) return true;
        RandomHelper::Shuffle(ways);
        if (action == AIActionEnum::Defend) {
            Defend(tower, attackers);
            return true;
        }
        bool attacks = action == AIActionEnum::Occupy;
        if (Connect(tower, ways, attacks)) return false;
        bool flexible = type_ == AITypeEnum::AutoAI || type_ == AITypeEnum::AutoAI_NoAtk;
        if (flexible && Connect(tower, ways, !attacks)) --left_;
        return true;
    }

    // Makes the tower send soldiers only to enemies that are sending some to it.
    bool Protect(Tower& tower, const std::vector<Tower*>& attackers) {
        WayLineControl::I().RemoveStarAllLine(tower);
        if (attackers.empty()) return false;
        for (Tower* other : attackers) {
            if (!tower.IsCanAddLine()) break;
            if (other->CampID() != tower.CampID()) WayLineControl::I().AITryConnectLine(tower, *other);
        }
        --left_;
        return true;
    }

    void Defend(Tower& tower, const std::vector<Tower*>& attackers) {
        std::vector<Tower*> targets = WayLineControl::I().GetAllTowerFromThis(tower);
        for (Tower* other : attackers) {
            if (other->CampID() == tower.CampID() || Spares(*other) || std::ranges::count(targets, other)) continue;
            WayLineControl::I().AITryConnectLine(tower, *other);
            --left_;
        }
    }

    // Sends along the first line where this is possible, to an enemy or to a friend.
    bool Connect(Tower& tower, const WayLineControl::Lines& ways, bool foe) {
        return std::ranges::any_of(ways, [&](const Ref<WayLine>& way) {
            Tower* other = way->GetOtherTower(tower);
            return other && !way->IsFromThisTower(tower) && (other->CampID() != camp_) == foe &&
                   !(foe && Spares(*other)) && way->SetLineState(tower, *other);
        });
    }

    bool Spares(const Tower& tower) const {
        return tower.CampID() == PlayCampID &&
               (type_ == AITypeEnum::TableAI_NoAtk || type_ == AITypeEnum::AutoAI_NoAtk);
    }

    int camp_, aiId_;
    AITypeEnum type_;
    int left_; // actions
};

}

void AICampController::AIGoToAction(int campId, int aiId) {
    Turn(campId, aiId).Play(LevelControl::I().GetCampAllTower(campId));
}

AIActionEnum AICampController::GetStarAIAction(const Tower& tower, int aiId, AITypeEnum type) const {
    switch (type) {
    case AITypeEnum::TableAI_NoAtk:
    case AITypeEnum::TableAI: return GameModule::Config().GetAIAction(aiId, tower.Score(), tower.MaxScore());
    case AITypeEnum::AutoAI_NoAtk:
    case AITypeEnum::AutoAI: break;
    default: return AIActionEnum::None;
    }
    int fifth = tower.MaxScore() / 5;
    if (tower.Score() < fifth) return AIActionEnum::Protect;
    if (tower.Score() < 2 * fifth) return AIActionEnum::Defend;
    return tower.Score() < 3 * fifth ? AIActionEnum::Reinforce : AIActionEnum::Occupy;
}

void AICampController::BossUseSkill(int campId, int actionId) {
    Ref<Boss> boss = LevelControl::I().curBoss;
    if (!boss || !boss->IsActive()) return;
    BossSkillEnum choice = GameModule::Config().GetBossAction(actionId, boss->Score(), boss->MaxScore());
    if (choice == BossSkillEnum::None) return;
    // Camps 5 to 9 are the bosses 1, 3, 2, 4 and 5.
    static const std::map<int, BossSkill> first{{5, BossSkill::skill1_1},
                                                {6, BossSkill::skill3_1},
                                                {7, BossSkill::skill2_1},
                                                {8, BossSkill::skill4_1},
                                                {9, BossSkill::skill5_1}};
    auto skill = first.find(campId);
    if (skill == first.end()) return;
    boss->BossUseSkill(static_cast<BossSkill>(static_cast<int>(skill->second) + (choice == BossSkillEnum::Skill2)));
}

}

#include "modes/guide/GuideManager.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/guide/GuideConst.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/shared/StatisticsEvent.hpp"
#include "modes/start/ProcessControl.hpp"

namespace Proj_morlu::Guide {
namespace {

using Fight::CharacterType;
using Fight::FightConst;
using Fight::FightControl;
using Fight::FightManager;
using UI::MainMenu::GameUI;

// Null while it is still loading.
Ref<GameUI> Screen() {
    Ref<GameUI> screen = Screens().GetUI<GameUI>();
    return screen && screen->IsInstance() ? screen : nullptr;
}

bool CanBuy(CharacterType type) {
    return LevelManager::Instance()->CheckGold(FightManager::Instance()->GetCharacterCost(type));
}

// True if exactly two creatures walk and they are equal: then the arrow can show what to do.
bool CanMerge() {
    const ConfigMgr& config = ConfigMgr::Instance();
    std::vector<int> walkers;
    for (const Fight::CharacterGridData& each : FightManager::Instance()->CharacterGridDatas())
        if (config.dicCharacter.Find(each.characterId)->type == static_cast<int>(CharacterType::MovableAttacker))
            walkers.push_back(each.characterId);
    return walkers.size() == 2 && walkers[0] == walkers[1] && config.GetCompound(walkers[0]);
}

}

// ---- The steps

// Saves immediately, together with the creature that completes the step. Otherwise the lesson could ask for something
// that is already done.
void GuideManager::GoTo(GuideStep step) {
    data_.guideStep = static_cast<int>(step);
    LevelManager::Instance()->SaveAll();
}

void GuideManager::FightOver() {
    if (CurrentGuideStep() == GuideStep::Start) GoTo(GuideStep::Purchase_UnMoveCharacter);
}

void GuideManager::OnCharacterCreate(const Values& args) {
    if (IsGuideOver() || args.size() != 1) return;
    const auto type = ValueAt<CharacterType>(args, 0);
    if (type == CharacterType::MovableAttacker) {
        GoTo(GuideStep::Compound_MoveCharacter);
    } else if (type == CharacterType::UnMovableAttacker) {
        GoTo(GuideStep::Move_MoveCharacter);
        Ref<Fight::CharacterBase> there = FightControl::I().GetCharacterByGrid(GuideConst::GuideMoveEnd);
        if (there && there->CharacterConfig.type == static_cast<int>(CharacterType::MovableAttacker))
            return OnCharacterMove({}); // it is already there
    } else {
        return;
    }
    CheckGuideGameUI();
}

// The next lesson comes after one more fight.
void GuideManager::OnCharacterMove(const Values&) {
    if (CurrentGuideStep() != GuideStep::Move_MoveCharacter) return;
    GoTo(GuideStep::Purchase_MoveCharacter);
    Ref<GameUI> screen = Screen();
    if (!screen) return;
    screen->SetGuideFingerAnima(false);
    screen->BtnFightStart()->SetActive(true);
}

void GuideManager::OnCharacterCompound(const Values&) {
    if (IsGuideOver()) return;
    GoTo(GuideStep::End);
    CheckGuideGameUI();
}

// ---- What they show

void GuideManager::CheckGuide() {
    GiveAssassinOnce();
    // A save may have the first merged creature but not the step. Then nothing is left to merge, and the lesson would
    // keep the player from buying anything.
    if (CurrentGuideStep() == GuideStep::Compound_MoveCharacter &&
        FightManager::Instance()->GetPlayerBestCharacter()->stars > 1)
        return MsgDispatcher::SendMessage(GlobalEventType::Character_Compound);
    if (!IsGuideOver()) CheckGuideGameUI();
}

bool GuideManager::CanFollow() const {
    switch (CurrentGuideStep()) {
    case GuideStep::Purchase_UnMoveCharacter: return CanBuy(CharacterType::UnMovableAttacker);
    case GuideStep::Purchase_MoveCharacter: return CanBuy(CharacterType::MovableAttacker);
    case GuideStep::Compound_MoveCharacter: return CanMerge();
    default: return true;
    }
}

void GuideManager::CheckGuideGameUI() {
    Ref<GameUI> screen = Screen();
    if (!screen || GameState::GameStateControl::I().gameState != GameState::GameState::Ready) return;
    const GuideStep step = CurrentGuideStep();
    // A player who can't afford the lesson can earn more in a fight.
    const bool canFollow = !IsGuideOver() && CanFollow();
    auto offer = [&](bool walks, bool stays) {
        screen->BtnAddMove_Gold()->SetActive(walks);
        screen->BtnAddUnMove_Gold()->SetActive(stays);
    };
    switch (step) {
    case GuideStep::Start:
        offer(false, false);
        screen->SetGuideActive(false);
        break;
    case GuideStep::Purchase_UnMoveCharacter:
        offer(false, true);
        screen->SetGuideActive(canFollow, screen->BtnAddUnMove_Gold());
        break;
    case GuideStep::Purchase_MoveCharacter:
        offer(true, false);
        screen->SetGuideActive(canFollow, screen->BtnAddMove_Gold());
        break;
    case GuideStep::Move_MoveCharacter:
    case GuideStep::Compound_MoveCharacter:
    case GuideStep::End: screen->SetGuideFingerAnima(canFollow); break;
    }
    if (step == GuideStep::Start || step == GuideStep::Move_MoveCharacter) return;
    screen->BtnFightStart()->SetActive(!canFollow);
}

// A lesson may have been waiting for this gold.
void GuideManager::OnGoldChange(const Values&) {
    if (!IsGuideOver() && CanFollow()) CheckGuideGameUI();
}

// It is introduced on a card, so the player must be able to see that.
void GuideManager::GiveAssassinOnce() {
    if (data_.isGiveAssassinType || !ProcessControl::I().IsReachAssassin()) return;
    if (GameState::GameStateControl::I().gameState != GameState::GameState::Ready || !GameUI::IsFieldInSight()) return;
    if (FightManager::Instance()->CheackPlayerCharacterFull()) return; // next time
    data_.isGiveAssassinType = true;
    FightManager::Instance()->PurchasePlayerCharacter(FightConst::GetOriginalCharacterId(CharacterType::Assassin));
}

// ---- The record

void GuideManager::OnInit() {
    data_ = ReadRecord<GuideData>(ReadLocalData());
    Listen(GlobalEventType::Character_Create, {this, &GuideManager::OnCharacterCreate});
    Listen(GlobalEventType::Character_Compound, {this, &GuideManager::OnCharacterCompound});
    Listen(GlobalEventType::Character_Move, {this, &GuideManager::OnCharacterMove});
    Listen(GameStatisticsExpansion::MessageKey(StatisticsEvent::GoldNumber), {this, &GuideManager::OnGoldChange});
    Listen(GlobalEventType::CloseUI, {this, &GuideManager::OnScreenClosed});
}

void GuideManager::OnSave() { SaveLocalData(ToJson(data_)); }

}

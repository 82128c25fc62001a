#include "game/home/arena/PvpSettleUI.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

std::string Signed(int number) { return (number >= 1 ? "+" : "") + std::to_string(number); }

}

void PvpSettleUI::InitializeLater() {
    isVictory_ = GetArg<bool>(0);
    StartRoutine(EndDuel());
    AddClick(Get<Button>("btnContinue"), this, &PvpSettleUI::OnContinueClick);

    ArenaControl& arena = ArenaControl::I();
    const ArenaRow player = arena.PlayerData(), enemy = PVPController::I().AiPlayer;
    const int playerRank = player->rank, enemyRank = enemy->rank;
    const int cups = arena.SetCupChange(*player, isVictory_);
    // The video's bonus is for one victory, also when the game ends on this screen.
    const bool isDoubled = isVictory_ && arena.ShowMotivationalVideo();
    if (isDoubled) {
        arena.AddCups(*player, cups);
        arena.SetShowMotivationalVideo(false);
    }
    arena.SetCupChange(*enemy, !isVictory_);
    arena.RefreshRank(player);
    arena.RefreshRank(enemy);

    ShowHeader();
    ShowPlayer(*player, playerRank - player->rank, "Mine", "txtMIneRank");
    ShowPlayer(*enemy, enemyRank - enemy->rank, "Enemy", "txtEnemyRank");
    ShowSpoils(cups, isDoubled);
    Report(cups, playerRank - player->rank);
    for (const Spoil& spoil : spoils_) ToolControl::I().ToolChange(spoil.goodsId, spoil.count, false, "PVP");
}

Routine PvpSettleUI::EndDuel() {
    co_await NextFrame();
    PVPController::I().Clear();
}

void PvpSettleUI::ShowHeader() {
    SetSprite(Get<Image>("imgTopIcon"), isVictory_ ? "Jjc _js_img_bg_W02" : "Jjc _js_img_bg_L02", "ArenaUI");
    Get("imgTopIcon")->Child(0)->SetActive(isVictory_);
    Get("imgTopIcon")->Child(1)->SetActive(!isVictory_);
    Get("trfBg")->Child(0)->SetActive(!isVictory_);
    Get("trfBg")->Child(1)->SetActive(isVictory_);
    Ref<engine::Text> title = Get<engine::Text>("txtSettleTitle");
    title->SetText(GameModule::Lang().Get(isVictory_ ? "Arena.19" : "Arena.20"));
    title->SetColor(isVictory_ ? Color(1, 240 / 255.f, 150 / 255.f) : Color(180 / 255.f, 200 / 255.f, 220 / 255.f));
    Extension::PlayerVoice(isVictory_ ? AudioDefine::victory01 : AudioDefine::fail01);
}

void PvpSettleUI::ShowPlayer(const ArenaPlayerData& player, int climbed, const std::string& who,
                             const std::string& rank) {
    Get<engine::Text>("txt" + who + "Name")->SetText(player.nm);
    Get<engine::Text>("txt" + who + "Cup")->SetText(std::to_string(player.cn));
    Get<engine::Text>(rank)->SetText(GameModule::Lang().Get("Arena.13") + " " + Signed(climbed));
    const auto& portraits = UserInfoControl::I().headportSprites;
    if (const auto portrait = static_cast<std::size_t>(player.p); portrait < portraits.size())
        Get<Image>("img" + who + "Icon")->SetSprite(portraits[portrait]);
}

// ---- What is won

void PvpSettleUI::ShowSpoils(int cups, bool isDoubled) {
    const ArenaConfig& config = ArenaSettings();
    Get("goRewardTip")->SetActive(isVictory_);
    if (isVictory_)
        for (const ListArrayInt& reward : config.combatReward) AddSpoil(reward.datas, isDoubled);
    Ref<SceneObject> cupRow = Get("trfCupReward");
    cupRow->GetInTree<engine::Text>()->SetText(Signed(cups));
    if (!isDoubled || config.motivatVideoReward.empty()) return;
    Ref<SceneObject> bonus = cupRow->FindBelow("Ext");
    bonus->SetActive(true);
    bonus->GetInTree<engine::Text>()->SetText("x" + std::to_string(config.motivatVideoReward[0]));
}

void PvpSettleUI::AddSpoil(const std::vector<int>& reward, bool isDoubled) {
    const GameItemConfig* goods = reward.size() < 3 ? nullptr : GameModule::Config().dicGameItem.Find(reward[0]);
    if (!goods) return CLog::Warning("PVP: a reward without goods");
    Ref<SceneObject> icon = Instantiate(Get("trfCupReward"), Get("trfCupReward")->Parent());
    Spoil& spoil = spoils_.emplace_back(reward[0], RandomHelper::Random(reward[1], reward[2]), icon);
    SetSprite(icon->Get<Image>(), goods->itemIcon2, goods->atlasName);
    icon->GetInTree<engine::Text>()->SetText(std::to_string(spoil.count));
    const std::vector<int>& bonus = ArenaSettings().motivatVideoReward;
    if (!isDoubled || bonus.size() < 2 || ToolExtension::GetGoodsType(spoil.goodsId) != GoodsType::Gold) return;
    Ref<SceneObject> label = icon->FindBelow("Ext");
    label->SetActive(true);
    label->GetInTree<engine::Text>()->SetText("+" + std::to_string(bonus[1]));
    spoil.count += bonus[1];
}

void PvpSettleUI::Report(int cups, int climbed) const {
    const PVPController& duel = PVPController::I();
    const std::string result = isVictory_ ? "Victory" : duel.IsGiveUp ? "Defeat-Surrender" : "Defeat";
    ArenaControl& arena = ArenaControl::I();
    GameModule::ADHelper().Report_activity_complete(
        "Arena", std::to_string(LevelControl::I().RealCurLevel()), std::to_string(arena.Seasons()),
        Format("{0},{1},cup:{2},rank:{3} ai:{4} cid:{5}", arena.GetCombatMap(0), result, cups, climbed, duel.Grade,
               duel.curCommanderId));
}

// ---- The way home

void PvpSettleUI::OnContinueClick() {
    if (std::exchange(isLeaving_, true)) return;
    Extension::PlayClick();
    if (Ref<TopInfoUI> top = UIControl::I().TopInfoUI(); top && isVictory_) top->UnrendererPart(TopInfoUI::USER);
    flights_ = 1; // until all have started
    for (const Spoil& spoil : spoils_) {
        const GoodsType type = ToolExtension::GetGoodsType(spoil.goodsId);
        if (type != GoodsType::Gold && type != GoodsType::Diamond) continue;
        auto fly = type == GoodsType::Gold ? &EffectControl::FlyMoney : &EffectControl::FlyDiamonds;
        ++flights_;
        if ((EffectControl::I().*fly)(spoil.count, nullptr, spoil.icon->transform.Position(), false,
                                      Action(this, &PvpSettleUI::OnLanded), true) == -1)
            OnLanded();
    }
    OnLanded();
}

void PvpSettleUI::OnLanded() {
    if (--flights_ != 0) return;
    PVPController::I().IsExitFromPvPModel = true;
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Exit, false);
    TimeHelper::Delay(TransitionAnima::Duration, Action(this, [this] { CloseSelf(); }));
}

}

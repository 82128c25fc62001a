#include "game/home/arena/PvpSettleUI.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

std::string Signed(int number) { return (number >= 1 ? "+" : "") + std::to_string(number); }

}

void PvpSettleUI::InitializeLater() {
    isVictory_ = GetArg<bool>(0);
    StartRoutine(ClearDuel());
    AddClick(Get<Button>("btnContinue"), this, &PvpSettleUI::OnContinueClick);

    result_ = ArenaControl::I().LastDuel();
    ShowHeader();
    ShowPlayer(*ArenaControl::I().PlayerData(), result_.playerClimbed, "Mine", "txtMIneRank");
    ShowPlayer(*PVPController::I().AiPlayer, result_.enemyClimbed, "Enemy", "txtEnemyRank");
    ShowSpoils();
}

Routine PvpSettleUI::ClearDuel() {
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
    UserInfoControl::I().ShowPortrait(Get<Image>("img" + who + "Icon"), player.p);
}

void PvpSettleUI::ShowSpoils() {
    Get("goRewardTip")->SetActive(isVictory_);
    for (const DuelResult::Spoil& spoil : result_.spoils) ShowSpoil(spoil);
    Ref<SceneObject> cups = Get("trfCupReward");
    cups->GetInTree<engine::Text>()->SetText(Signed(result_.cups));
    const std::vector<int>& bonus = ArenaSettings().motivatVideoReward;
    if (result_.isDoubled && !bonus.empty()) ShowBonus(cups, "x" + std::to_string(bonus[0]));
}

void PvpSettleUI::ShowSpoil(const DuelResult::Spoil& spoil) {
    const GameItemConfig& goods = *GameModule::Config().dicGameItem.Find(spoil.goodsId);
    Ref<SceneObject> icon = icons_.emplace_back(Instantiate(Get("trfCupReward"), Get("trfCupReward")->Parent()));
    SetSprite(icon->Get<Image>(), goods.itemIcon2, goods.atlasName);
    icon->GetInTree<engine::Text>()->SetText(std::to_string(spoil.count - spoil.bonus));
    if (spoil.bonus > 0) ShowBonus(icon, "+" + std::to_string(spoil.bonus));
}

void PvpSettleUI::ShowBonus(Ref<SceneObject> icon, const std::string& text) {
    Ref<SceneObject> label = icon->FindBelow("Ext");
    label->SetActive(true);
    label->GetInTree<engine::Text>()->SetText(text);
}

// ---- The way home

void PvpSettleUI::OnContinueClick() {
    if (std::exchange(isLeaving_, true)) return;
    Extension::PlayClick();
    if (Ref<TopInfoUI> top = UIControl::I().TopInfoUI(); top && isVictory_) top->UnrendererPart(TopInfoUI::USER);
    flights_ = result_.spoils.size() + 1;
    for (std::size_t i = 0; i < icons_.size(); ++i)
        EffectControl::I().FlyGoods(result_.spoils[i].goodsId, result_.spoils[i].count, nullptr,
                                    icons_[i]->transform.Position(), {this, &PvpSettleUI::OnLanded});
    OnLanded(); // there are no spoils
}

void PvpSettleUI::OnLanded() {
    if (--flights_ != 0) return;
    PVPController::I().IsExitFromPvPModel = true;
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Exit, false);
    TimeHelper::Delay(TransitionAnima::Duration, Action(this, [this] { CloseSelf(); }));
}

}

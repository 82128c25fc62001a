#include "modes/supply/SupplyUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GameDefine.hpp"

namespace Proj_morlu::UI::MainMenu {

void SupplyUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<SupplyUI>(true);
    const bool isFree = !Guide::GuideManager::Instance()->IsGuideSupply();
    Get("btnGet")->SetActive(isFree);
    if (isFree) Get("btnGetAD")->SetActive(false); // a video wouldn't add anything
    amount_ = GetArg<std::int64_t>();
    Get<Text>("textSupply")->SetText(GameDefine::LongToString(amount_));
}

void SupplyUI::OpenLater() {
    AddClick(Get<Button>("btnClose"), this, &SupplyUI::CloseSelf);
    AddClick(Get<Button>("btnGet"), this, &SupplyUI::ClaimSupply);
    Get<UIVideoBtn>("btnGetAD")->AddVideoPlayCallBack({this, [this](bool watched) {
                                                           if (watched) ClaimSupply();
                                                       }});
    lightId_ = EffectDefine::PlayEffect(EffectDefine::UI_Supply_Light, {}, Get("objBox"));
}

void SupplyUI::ClaimSupply() {
    LevelManager::Instance()->ChangeGold(amount_);
    EffectDefine::ShowGoldEffect();
    CloseSelf();
    LevelManager::Instance()->SaveAll();
}

void SupplyUI::CloseBefore() {
    if (!IsInstance()) return;
    Guide::GuideManager::Instance()->SetGuideSupply(true); // the first one, which is free, has been taken or declined
    Get<UIVideoBtn>("btnGetAD")->RemoveVideoBtnListeners();
    Get<Button>("btnGetAD")->SetInteractable(false); // the screen is fading: a video would earn nothing
    Get<Button>("btnGet")->clicked.Clear();
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    GameFrameEntry::GetModule<EffectModule>().Close(lightId_);
}

void SupplyUI::OnDispose() { Fight::FightControl::I().CharacterControlByUI<SupplyUI>(false); }

}

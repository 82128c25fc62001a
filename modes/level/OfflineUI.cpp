#include "modes/level/OfflineUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GameDefine.hpp"

namespace Proj_morlu::UI::MainMenu {

void OfflineUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<OfflineUI>(true);
    multiplier_ = ConfigMgr::Instance().settingConfig.Offline_ADMul;
    reward_ = GetArg<std::int64_t>();
    const std::string offer = GameFrameEntry::GetModule<LangModule>().GetFormat("OfflineUI.AD", multiplier_);
    Get("btnGetAD")->GetInTree<Text>(Inactive::Include)->SetText(offer);
    Get<Text>("textOffline")->SetText(GameDefine::LongToString(reward_));
}

void OfflineUI::OpenLater() {
    for (const char* button : {"btnClose", "btnGet"}) AddClick(Get<Button>(button), this, &OfflineUI::Pay, 1);
    Get<UIVideoBtn>("btnGetAD")->AddVideoPlayCallBack({this, [this](bool watched) {
                                                           if (watched) Pay(multiplier_);
                                                       }});
    lightId_ = EffectDefine::PlayEffect(EffectDefine::UI_Offline_Light, {}, Get("objCenter"));
}

void OfflineUI::Pay(int times) {
    for (const char* button : {"btnClose", "btnGet"}) Get<Button>(button)->clicked.Clear();
    Get<UIVideoBtn>("btnGetAD")->RemoveVideoBtnListeners();
    Get<Button>("btnGetAD")->SetInteractable(false); // the screen is fading: a video would earn nothing
    LevelManager::Instance()->ChangeGold(reward_ * (times - 1));
    LevelManager::Instance()->SaveAll();
    CloseSelf();
}

void OfflineUI::CloseBefore() {
    GameFrameEntry::GetModule<EffectModule>().Close(lightId_);
    EffectDefine::ShowGoldEffect();
}

void OfflineUI::OnDispose() { Fight::FightControl::I().CharacterControlByUI<OfflineUI>(false); }

}

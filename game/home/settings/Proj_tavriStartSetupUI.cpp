#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "engine/ui/Layout.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/account/LoginCtrl.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "game/home/shop/IapControl.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace Proj_vekt::UI::MainMenu {

void Proj_tavriStartSetupUI::InitializeComponent() {
    const bool newMask = GameModule::Config().funcSettingConfig.useNewUIMask;
    Get("objNewMask")->SetActive(newMask);
    Get("imageBg")->SetActive(!newMask);
    AddClick(Get<Button>("ResBtn"), this, &Proj_tavriStartSetupUI::OnClose);
    AddClick(Get<Button>("btn_ads"), this, &Proj_tavriStartSetupUI::OnNoAds);
    AddClick(Get<Button>("btn_restore"), [] { Iap::IapControl::I().RequestRestoreBuy(); });
    ShowSwitches();
    ListenToSwitches();
    BindHostFeatures();
    const UserNetControl& account = UserNetControl::I();
    const Ref<LoginCtrl> login = account.loginCtrl();
    // Some phones have no accounts to switch to.
    const bool isOffered = login && (!login->IsLoggedIn() || login->CanCutoverLogin());
    Get("SwtchLogin")->SetActive(account.ActiveUpdate && !account.InvalidLoginStatus && isOffered);
    AddClick(Get<Button>("SwtchLogin"), [this] {
        Get<Button>("SwtchLogin")->SetInteractable(false);
        UserNetControl::I().StartLoginRoutine();
        CloseSelf();
    });
    Get("btn_deleteAccount")->SetActive(login && login->IsLoggedIn());
    AddClick(Get<Button>("btn_deleteAccount"), this, &Proj_tavriStartSetupUI::OnDeleteAccount);
    Listen(GlobalEventType::CommodityChange, {this, [this](const Values&) { ShowNoAds(); }});
    ShowNoAds();
}

void Proj_tavriStartSetupUI::ShowNoAds() {
    Get("btn_ads")->SetActive(!Iap::IapControl::I().HaveCommodity(Iap::IapControl::adsGameKey));
    FitToContent();
}

// Hidden buttons leave no gap, and all others are visible at once if the screen is high enough.
void Proj_tavriStartSetupUI::FitToContent() {
    Ref<ScrollView> view = Get<ScrollView>("ScrollView");
    RebuildLayout(view->content);
    const float unused = view->Node().transform.Rect().Size().y - view->content->transform.Rect().Size().y;
    RectTransform& panel = Get("SetPanel")->transform.Rect();
    constexpr float aroundPanel = 400;
    panel.SetHeight(std::min(panel.Size().y - unused, transform().Rect().Size().y - aroundPanel));
}

void Proj_tavriStartSetupUI::OpenLater() { Get<ScrollView>("ScrollView")->SetEnabled(true); }

void Proj_tavriStartSetupUI::OnClose() {
    Extension::PlayClick(AudioCompositeType::Single);
    CloseSelf();
}

// ---- Features of the host application

void Proj_tavriStartSetupUI::BindHostFeatures() {
    auto bind = [this](const char* button, SDKOpenFunction function) {
        KZQSDKManager::Instance()->BindFunctionBtn(function, {Get<Button>(button)});
    };
    AddClick(Get<Button>("Share"), this, &Proj_tavriStartSetupUI::OnShare);
    bind("Share", SDKOpenFunction::ShowShare);
    AddClick(Get<Button>("Feedback"), [] { Extension::PlayClick(AudioCompositeType::Single); });
    bind("Feedback", SDKOpenFunction::ShowFeedback);
    bind("EUAgreement", SDKOpenFunction::GDPRUser);
    bind("PrivacyAgreement", SDKOpenFunction::ShowPolicy);
    bind("UserAgreement", SDKOpenFunction::ShowUserProtocol);
    for (const char* agreement : {"EUAgreement", "PrivacyAgreement", "UserAgreement"})
        AddClick(Get<Button>(agreement), [] { Extension::PlayClick(AudioCompositeType::Single); });
}

void Proj_tavriStartSetupUI::OnDeleteAccount() {
    Extension::PlayClick(AudioCompositeType::Single);
    UserNetControl::I().loginCtrl()->LogOut();
    CloseSelf();
}

void Proj_tavriStartSetupUI::OnNoAds() {
    Extension::PlayClick(AudioCompositeType::Single);
    Iap::IapControl::I().RequestBuyProduct(Iap::IapControl::adsGameKey);
}

void Proj_tavriStartSetupUI::OnShare() {
    Extension::PlayClick(AudioCompositeType::Single);
    AppUserManager::Instance()->ShowShareApp(0, GameModule::Lang().Get("QOLBE.Share"), ConfigMgr::ShareURL);
}

}

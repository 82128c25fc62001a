#include "modes/settings/SettingUI.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/media/AudioManager.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

constexpr Color Pressed{0.7843f, 0.7843f, 0.7843f};

void TintWhilePressed(Ref<SceneObject> button) {
    auto tint = [button](Color color) {
        return [button, color] {
            for (Ref<SceneObject> child : GetChildrenTransform(button))
                if (child->Name() == "Image") child->Get<Image>()->SetColor(color);
        };
    };
    AddDown(button, tint(Pressed));
    AddUp(button, tint(Color()));
}

// What the button shows. In the main game, music has a switch of its own.
bool IsAudioOn() { return GlobalData::SoundGameVolume == 1.0f; }

void ShareApp() { AppUserManager::Instance()->ShowShareApp(0, "", ""); }

}

void SettingUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<SettingUI>(true);
    AddClick(Get<Button>("btnClose"), this, &SettingUI::OnClickClose);
    AddClick(Get<Button>("btnVibration"), this, &SettingUI::ToggleVibration);
    AddClick(Get<Button>("btnAudio"), this, &SettingUI::ToggleAudio);
    AddClick(Get<Button>("btnShare"), ShareApp);
    for (const char* toggle : {"btnVibration", "btnAudio"}) TintWhilePressed(Get(toggle));
    for (auto [button, function] : {std::pair("btnFeedBack", SDKOpenFunction::ShowFeedback),
                                    {"btnShare", SDKOpenFunction::ShowShare},
                                    {"btnUserPrivacy", SDKOpenFunction::ShowUserProtocol},
                                    {"btnPrivacyPolicy", SDKOpenFunction::ShowPolicy},
                                    {"btnGDPR", SDKOpenFunction::GDPRUser}})
        SDKExtension::BindFunctionBtn(function, {Get<Button>(button)});
}

void SettingUI::OnDispose() { Fight::FightControl::I().CharacterControlByUI<SettingUI>(false); }

void SettingUI::OnClickClose() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    CloseSelf();
}

void SettingUI::ToggleVibration() {
    GlobalData::Vibration = GlobalData::Vibration == 1 ? 0 : 1;
    Refresh();
}

void SettingUI::ToggleAudio() {
    const float volume = IsAudioOn() ? 0 : 1;
    for (VoiceType type : {VoiceType::Music, VoiceType::Sound})
        AudioManager::Instance().SetMusicGameVolume(type, volume);
    Refresh();
}

void SettingUI::Refresh() {
    for (auto [button, isOn] : {std::pair("btnVibration", GlobalData::Vibration == 1), {"btnAudio", IsAudioOn()}}) {
        Get(button)->Find("objShow")->SetActive(isOn);
        Get(button)->Find("objHide")->SetActive(!isOn);
    }
}

}

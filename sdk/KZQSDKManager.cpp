#include "sdk/KZQSDKManager.hpp"
#include "engine/base/Log.hpp"
#include "engine/input/Input.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "sdk/Features.hpp"
#include "sdk/Util.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/ads/VideoBtnManager.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/reports/ReportManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace GameFramework {
namespace {

// Logs the error that ends the program.
void LogCrashes() {
    static const std::terminate_handler end = std::set_terminate([] {
        if (std::exception_ptr error = std::current_exception()) LogError("The program ends by an error", error);
        end();
    });
}

}

Ref<KZQSDKManager> KZQSDKManager::Instance() { return KeptComponent<KZQSDKManager>("KZQSDKManager"); }

void KZQSDKManager::InitSDK() {
    engine::Log("初始化SDK");
    CloseAdsTips = false;
    VideoBtnManager::Reset();
    Ref<KZQSDKManager> sdk = Instance();
    if (std::exchange(sdk->started_, true)) {
        ReportManager::Instance()->InitReportManager();
        AdsManager::Instance()->IsOpenAdsRepory = false;
        AppUserManager::Instance()->InitUserManager();
        return;
    }
    LogCrashes();
    AddSdkComponent<AdsManager>();
    AddSdkComponent<IapManager>();
    AddSdkComponent<ReportManager>();
    AddSdkComponent<AppInfoManager>();
    AddSdkComponent<AppUserManager>();
    AddSdkComponent<SDKToolManager>();
    sdk->StartRoutine(sdk->InitSDKOpenFunction());
}

void KZQSDKManager::Shutdown() { Destroy(&Instance()->Node()); }

// ---- Features

Routine KZQSDKManager::InitSDKOpenFunction() {
    co_await EndOfFrame();
    clickable_ = true;
}

bool KZQSDKManager::GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) {
    auto known = states_.find(function);
    if (known != states_.end() && !refresh) return known->second;
    const Feature* feature = FindFeature(function);
    SetSDKFunctionState(function, feature && feature->isOn());
    return states_[function];
}

void KZQSDKManager::SetSDKFunctionState(SDKOpenFunction function, bool state) {
    auto [known, isNew] = states_.try_emplace(function, state);
    if (std::exchange(known->second, state) != state) ReshsdkFunctionBtnState(function);
}

void KZQSDKManager::BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons) {
    const Feature* feature = FindFeature(function);
    for (const Ref<Button>& button : buttons) {
        if (clickable_ && feature && feature->click) button->clicked.Add(feature->click);
        buttons_[function].push_back(button);
        button->Node().SetActive(SDKExtension::IsOpen(function));
    }
    CheckNull(function);
}

void KZQSDKManager::ReshsdkFunctionBtnState(SDKOpenFunction function) {
    CheckNull(function);
    for (const Ref<Button>& button : buttons_[function]) button->Node().SetActive(SDKExtension::IsOpen(function));
}

void KZQSDKManager::CheckNull(SDKOpenFunction function) {
    std::erase_if(buttons_[function], [](const Ref<Button>& button) { return !button; });
}

void KZQSDKManager::CheckVideoIsReady() {
    if (SDKExtension::IsOpen(SDKOpenFunction::AdsVideo)) ChangeVideoBtnState(AdsManager::Instance()->isVideoReady());
}

void KZQSDKManager::ChangeVideoBtnState(bool isReady) {
    if (!SDKExtension::IsOpen(SDKOpenFunction::AdsVideo)) return;
    SetSDKFunctionState(SDKOpenFunction::VideoIsReady, isReady);
    CheckNull(SDKOpenFunction::AdsVideo);
    for (const Ref<Button>& button : buttons_[SDKOpenFunction::AdsVideo])
        if (Ref<IKZQVideoBtn> video = button->Node().Get<IKZQVideoBtn>())
            video->SetButtonState(isReady ? BtnState::Active : BtnState::ActiveNotClick);
}

// ---- Keys and taps

void KZQSDKManager::OnUpdate() {
    if (!started_) return;
    if (!IsIgnoreBackKey && TheInput().KeyDown(Key::Escape)) {
        MsgDispatcher::SendMessage(GlobalEventType::AndroidBackKey);
        SDKToolManager::Instance()->ShowExitDialog();
    }
    CheckTestModeTaps();
}

// Five taps at the top or bottom edge within a second request the test mode; a tap elsewhere resets the count.
void KZQSDKManager::CheckTestModeTaps() {
    constexpr float edge = 100;
    if (!TheInput().PointerDown()) return;
    float height = TheInput().Touches().front().position.y;
    double now = engine::Time().UnscaledTime();
    if (now >= edgeTapsEnd_) edgeTaps_ = 0;
    if (height > edge && height < static_cast<float>(TheScreen().Height()) - edge) {
        edgeTaps_ = 0;
        return;
    }
    if (edgeTaps_++ == 0) edgeTapsEnd_ = now + 1;
    if (edgeTaps_ < 5) return;
    edgeTaps_ = 0;
    engine::Log("触发测试模式：");
    MsgDispatcher::SendMessage(GlobalEventType::AppChangeTestMode, {1});
}

// ---- The host's answers

void KZQSDKManager::onBackPressedCallback(std::string text) {
    Json answer = Util::DataParse(text);
    engine::Log("解析的PressedCallbackdic为:" + WithoutSecrets(text));
    if (!answer.IsObject()) return;
    std::string code = answer["code"].ToText();
    engine::Log("PressedCallback Code: " + code);
    if (code.empty()) return engine::Log("callback data invalid");
    BackPressed(code);
}

// The name becomes part of file names, so it is checked here. The action finds out whether there is such a game.
void KZQSDKManager::showReruRiza(std::string text) {
    engine::Log("收到平台层启动游戏需求:" + text);
    if (!startGame_) return engine::Log("没有启动游戏的回调");
    std::string game = Util::DataParse(text)["gameName"].ToText();
    if (game.empty() || AsPathPart(game) != game) return engine::LogWarning("This is no name of a game: " + game);
    engine::Log(game);
    startGame_(game);
}

void KZQSDKManager::notifyScreenSizeChanged(std::string text) {
    engine::Log("notifyScreenSizeChanged:" + text);
    AdsManager::Instance()->NotifyScreenSizeChanged();
}

void KZQSDKManager::applicationWillResignActive() {
    MsgDispatcher::SendMessage(GlobalEventType::ApplicationWillResignActive);
}

}

#include "sdk/Features.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/purchases/IapManager.hpp"
#include <array>

namespace GameFramework {
namespace {

constexpr const HostClass& Game = AndroidClass::GameActHelper;

template<class R = void>
R Ask(const char* method) {
    return Game.CallStatic<R>(method);
}

AppInfoManager& Info() { return *AppInfoManager::Instance(); }
SDKToolManager& Tools() { return *SDKToolManager::Instance(); }

void TellThatNoVideoIsReady() {
    if (!KZQSDKManager::CloseAdsTips && !SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady, false))
        Host().ShowToast(GameFrameWorkLang::Get("Sdk_NoAdsTips"));
}

// In the order of SDKOpenFunction.
constexpr std::array<Feature, 23> features = {{
    {[] { return Info().IsInstallVersion(); }},
    {[] { return Info().IsFirstStartVer(); }},
    {[] { return Info().IsWifi(); }},
    {[] { return Info().IsRootSystem(); }},
    {[] { return Info().ShowMoreGameStatic(); }},
    {[] { return AdsManager::Instance()->IsCanShowVideo(); }, TellThatNoVideoIsReady},
    {[] { return Info().GetDesignModeStatic() == 0; }},
    {[] { return !AppSetting::IsVersionPackage && Ask<bool>("isShowShare"); }, [] {}},
    {[] { return !AppSetting::IsVersionPackage && Ask<bool>("showLogin"); },
     [] { Game.CallStatic("loginComStatic", 1); }},
    {[] { return Ask<bool>("isShowFeedback"); }, [] { Ask("showFeedback"); }},
    {[] { return Ask<bool>("isRequestLocationInEeaOrUnknownStatic"); }, [] { Ask("showGDPRDialogStatic"); }},
    {[] { return Tools().IsShowPolicy(); }, [] { Tools().GotoPrivacyPolicyStatic(); }},
    {[] { return Tools().IsShowPolicy(); }, [] { Tools().GotoTermsServiceStatic(); }},
    {[] { return Tools().IsShowRealNameRegistration(); }},
    {[] { return Tools().IsShowContactInformation(); }},
    {[] { return AdsManager::Instance()->isVideoReady(); }},
    {[] { return Ask<bool>("isShowEvaluate"); }},
    {[] { return Tools().GetGameBanHaoType() == 0; }, [] { Tools().ShowGameBanHao(); }},
    {[] { return IapManager::Instance()->IsSupportPayStatic(); }},
    {[] { return IapManager::Instance()->IsNeedResotreStatic(); },
     [] { IapManager::Instance()->StartRestoreStatic(); }},
    {[] { return Tools().CanShowOppoGameCenterStatic(); }, [] { Tools().OpenOppoGameCenterStatic(); }},
    {[] { return AdsManager::Instance()->GetDrawVideoButtonStatusStatic() == 1; },
     [] { AdsManager::Instance()->ShowDrawVideoStatic(); }},
    {[] { return Info().ShowPrivacyRecallStatic(); }, [] { Info().OpenPrivacyRecallActStatic(); }},
}};

}

const Feature* FindFeature(SDKOpenFunction function) {
    auto number = static_cast<std::size_t>(function);
    return number < features.size() ? &features[number] : nullptr;
}

}

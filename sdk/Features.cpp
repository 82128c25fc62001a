#include "sdk/Features.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/purchases/IapManager.hpp"
#include <array>

namespace GameFramework {
namespace {

constexpr const HostClass& Game = AndroidClass::GameActHelper;

template<class R = void>
R Ask(const char* method) {
    return Game.CallStatic<R>(method);
}

void TellThatNoVideoIsReady() {
    if (!KZQSDKManager::CloseAdsTips && !SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady, false))
        Host().ShowToast(GameFrameWorkLang::Get("Sdk_NoAdsTips"));
}

// In the order of SDKOpenFunction.
constexpr std::array<Feature, 23> features = {{
    {[] { return Ask<bool>("isInstallVersion"); }},
    {[] { return Ask<bool>("isFirstStartVer"); }},
    {[] { return Ask<bool>("isWifi"); }},
    {[] { return Ask<bool>("isRootSystem"); }},
    {[] { return Ask<bool>("showMoreGameStatic"); }},
    {[] { return AdsManager::Instance()->IsCanShowVideo(); }, TellThatNoVideoIsReady},
    {[] { return Ask<int>("getDesignModeStatic") == 0; }},
    {[] { return !AppSetting::IsVersionPackage && Ask<bool>("isShowShare"); }, [] {}},
    {[] { return !AppSetting::IsVersionPackage && Ask<bool>("showLogin"); },
     [] { Game.CallStatic("loginComStatic", 1); }},
    {[] { return Ask<bool>("isShowFeedback"); }, [] { Ask("showFeedback"); }},
    {[] { return Ask<bool>("isRequestLocationInEeaOrUnknownStatic"); }, [] { Ask("showGDPRDialogStatic"); }},
    {[] { return Ask<bool>("isShowPolicy"); }, [] { Ask("gotoPrivacyPolicyStatic"); }},
    {[] { return Ask<bool>("isShowPolicy"); }, [] { Ask("gotoTermsServiceStatic"); }},
    {[] { return Ask<bool>("isShowRealNameRegistration"); }},
    {[] { return Ask<bool>("isShowContactInformation"); }},
    {[] { return AdsManager::Instance()->isVideoReady(); }},
    {[] { return Ask<bool>("isShowEvaluate"); }},
    {[] { return Ask<int>("getGameBanHaoType") == 0; }, [] { Ask("showGameBanHao"); }},
    {[] { return IapManager::Instance()->IsSupportPayStatic(); }},
    {[] { return IapManager::Instance()->IsNeedResotreStatic(); },
     [] { IapManager::Instance()->StartRestoreStatic(); }},
    {[] { return Ask<bool>("canShowOppoGameCenterStatic"); }, [] { Ask("openOppoGameCenterStatic"); }},
    {[] { return AdsManager::Instance()->GetDrawVideoButtonStatusStatic() == 1; },
     [] { AdsManager::Instance()->ShowDrawVideoStatic(); }},
    {[] { return Ask<bool>("showPrivacyRecallStatic"); }, [] { Ask("openPrivacyRecallActStatic"); }},
}};

}

const Feature* FindFeature(SDKOpenFunction function) {
    auto number = static_cast<std::size_t>(function);
    return number < features.size() ? &features[number] : nullptr;
}

}

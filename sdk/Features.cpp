#include "sdk/Features.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "sdk/Managers.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/purchases/IapManager.hpp"
#include <array>

namespace GameFramework {
namespace {

void TellThatNoVideoIsReady() {
    if (!KZQSDKManager::CloseAdsTips && !SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady))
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
    {[] { return User().IsShowShare_Override(); }, [] {}},
    {[] { return User().ShowLogin_Override(); }, [] { User().LoginComStatic(AppUserManager::LoginIn); }},
    {[] { return User().IsShowFeedback(); }, [] { User().ShowFeedback(); }},
    {[] { return User().IsRequestLocationInEeaOrUnknownStatic(); }, [] { User().ShowGDPRDialogStatic(); }},
    {[] { return Tools().IsShowPolicy(); }, [] { Tools().GotoPrivacyPolicyStatic(); }},
    {[] { return Tools().IsShowPolicy(); }, [] { Tools().GotoTermsServiceStatic(); }},
    {[] { return Tools().IsShowRealNameRegistration(); }},
    {[] { return Tools().IsShowContactInformation(); }},
    {[] { return AdsManager::Instance()->isVideoReady(); }},
    {[] { return User().IsShowEvaluate(); }},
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

#include "game/ads/ADHelper.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/shell/GameModule.hpp"
#include "game/shell/GlobalEventType.hpp"
#include "game/shell/launcher/APPInfo.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace Proj_vekt {
namespace {

ADHelper* instance = nullptr;

}

ADHelper& ADHelper::Instance() {
    if (!instance) instance = new ADHelper;
    return *instance;
}

ADHelper::ADHelper() {
    const SettingConfig& settings = ConfigMgr::Instance().settingConfig;
    interstitialLevel_ = settings.levelNo_showInterst;
    interstOnLevelOver_ = settings.showInterst_finishLevel == 1;
    interstOnPlayAgain_ = settings.showInterst_nofinishLevel == 1;
    evaluateLevel_ = settings.levelNo_showEvaluate;
    bannerLevel_ = settings.levelNo_showBanner;
    MsgDispatcher::AddEventListener(GlobalEventType::AdsPlayCallBack, {this, &ADHelper::OnAdsPlayCallBack});
}

void ADHelper::OnDispose() {
    MsgDispatcher::RemoveEventListener(GlobalEventType::AdsPlayCallBack, {this, &ADHelper::OnAdsPlayCallBack});
    if (instance == this) instance = nullptr;
    Bury(*this);
}

void ADHelper::ShowBanner(int level, bool show) {
    Ref<AdsManager> ads = AdsManager::Instance();
    if (show && level != 0 && level >= bannerLevel_) {
        CLog::Log("ShowBanner  ");
        ads->ShowBanner(1, true);
        return;
    }
    if (show) CLog::Log("HideBanner  ");
    ads->HideBanner();
}

void ADHelper::ShowToast(Text text) {
    CLog::LogByColor(Color(1, 0.92f, 0.016f), text);
    SDKToolManager::Instance()->ShowToast(text);
}

bool ADHelper::ShowADInterst(int level, ADInterstType type) { return false; }
bool ADHelper::ShowEvaluate(int level) { return false; }

void ADHelper::OnAdsPlayCallBack(const Values&) {}

}

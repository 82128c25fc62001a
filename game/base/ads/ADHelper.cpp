#include "game/base/ads/ADHelper.hpp"
#include "common/shell/APPInfo.hpp"
#include "framework/core/CLog.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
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
}

void ADHelper::OnDispose() {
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

bool ADHelper::ShowADInterst(int level, ADInterstType type) {
    if (type == ADInterstType::LeveOver && !(interstOnLevelOver_ && level >= interstitialLevel_)) return false;
    if (type == ADInterstType::PlayAgain) {
        const AllSkillConfig* firstSkill = ConfigMgr::Instance().dicAllSkill.Find(1);
        if (!interstOnPlayAgain_ || !firstSkill || level < firstSkill->unLockLevel) return false;
    }
    const FuncSettingConfig& rules = ConfigMgr::Instance().funcSettingConfig;
    if (isSeeToolVideo && rules.dontShowInsertAfterSeeToolVideo == 1) return false;
    if (isSeeOverUIVideo && rules.dontShowInsertIfSeeOverVideo == 1) return false;
    if (rules.ShowInsertADPerXLevel < 1) return false;
    if ((PlayedLevel::CurLevel() - firstLevel + 1) % rules.ShowInsertADPerXLevel != 0) return false;
    AdsManager::Instance()->ShowInterst(GameCollection::APPInfo::releasePlatform ==
                                        GameCollection::EReleasePlatform::RPGoogle);
    return true;
}

bool ADHelper::IsEvaluateLevel(int level) const { return level == evaluateLevel_; }

void ADHelper::ShowEvaluate(int level) {
    CLog::Log(Format("ShowEvaluate   {0}", level));
    isRating_ = AppUserManager::Instance()->ShowEvaluate_M(Action(this, [this] {
        isRating_ = false;
        MsgDispatcher::SendMessage(GlobalEventType::CheckUISortAfterStartUIShow);
    }));
}

}

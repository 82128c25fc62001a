#include "sdk/ads/AdsManager.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/EventSystem.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/CashDataUtility.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/reports/ReportManager.hpp"
#include <optional>

namespace GameFramework {
namespace {

// While an advert comes up, the game ignores taps, so it has to pause, too. It resumes however the advert ends.
class Rest {
public:
    Rest() {
        engine::Time().SetScale(0);
        if (events_) events_->SetEnabled(false);
    }
    ~Rest() {
        engine::Time().SetScale(game_ && game_->IsPausedByGame() ? 0 : 1);
        if (events_) events_->SetEnabled(true);
    }
    Rest(const Rest&) = delete;

private:
    Ref<GameFrameWorkMono> game_ = GameFrameWorkMono::Instance();
    Ref<EventSystem> events_ = EventSystem::Current(); // all screens are below its node
};

}

// ---- No adverts

int AdsManager::GetRemoveAdsState_Override() {
    if (GetRemoveAdsState() == 1) {
        engine::Log("SDK去广告值为1");
        return 1;
    }
    if (CashDataUtility::SDKCashData().RemoveAdsState == 1) {
        engine::Log("框架去广告值为1");
        return 1;
    }
    return 0;
}

void AdsManager::SetRemoveAds_M() {
    if (std::exchange(CashDataUtility::SDKCashData().RemoveAdsState, 1) != 1) CashDataUtility::SaveCashData();
    if (GetRemoveAdsState() != 1)
        SetRemoveAdsStatic();
    else
        CLog::Log(LogTAG::Ads, "Ads:已经处于去广告状态了");
}

void AdsManager::SetRestoreAdsStatic_Override() {
    SetRestoreAdsStatic();
    CashDataUtility::SDKCashData().RemoveAdsState = 0;
    CashDataUtility::SaveCashData();
}

// ---- Banners and interstitials

void AdsManager::ShowBanner(int pos, bool filterHighMemorySDK) {
    if (!IsOpenRemoveAds_Override()) ShowBannerStatic(pos, filterHighMemorySDK);
}

bool AdsManager::CheckCanShowInterst() {
    if (IsOpenRemoveAds_Override()) return false;
    int running = SDKToolManager::Instance()->GetDurationTimeStatic();
    if (static_cast<float>(running) >= firstInterstTimes_) {
        MsgDispatcher::SendMessage(GlobalEventType::ShowInterst);
        return true;
    }
    CLog::Log(LogTAG::Ads, Format("Ads:App运行时长为[{0}],设置的插屏第一次显示时间为[{1}] 是否显示插屏[{2}]", running,
                                  firstInterstTimes_, false));
    return false;
}

void AdsManager::ShowInterst(bool isPauseGame) {
    if (!CheckCanShowInterst()) return;
    ShowInterstitialStatic(GameName);
    if (isPauseGame && HostAnswers()) StartRoutine(PauseForInterst());
}

void AdsManager::ShowNamedInterst(const std::string& interName, const std::string& mtype, bool isPauseGame) {
    if (!CheckCanShowInterst()) return;
    ShowInterstitialResult(GameName, interName, mtype);
    if (isPauseGame && IsInterstitialReadyStatic(GameName, mtype)) StartRoutine(PauseForInterst());
}

bool AdsManager::IsCanShowInters(const std::string& mtype) {
    return CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, mtype);
}

Routine AdsManager::PauseForInterst() {
    engine::Log("暂停游戏---开始");
    const Rest rest;
    co_await RealSeconds(0.5);
    engine::Log("激活游戏---开始 ");
}

void AdsManager::showInterstitialResult(std::string text) {
    CLog::Log(LogTAG::Ads, "Ads:收到插屏打开结果回调：" + text);
    InterstPlayCallBack(Util::DataParse(text)["result"].ToText() == "1");
}

void AdsManager::showInterstitialClose() {
    CLog::Log(LogTAG::Ads, "Ads:收到插屏关闭回调");
    InterstCloseCallBack();
}

// ---- Rewarded videos

bool AdsManager::IsCanShowVideo() { return AppSetting::IsVersionPackage || IsShowVideoStatic(); }

bool AdsManager::isVideoReady() {
    if (AppSetting::IsVersionPackage) return true;
    return !SDKExtension::IsInReview() && IsVideoReadyStatic();
}

void AdsManager::ShowVide(VideFlag videFlag, VideoCallback callback) {
    videoPlayAction_ = std::move(callback);
    double now = engine::Time().UnscaledTime();
    if (now < nextVideo_) return;
    nextVideo_ = now + 4;
    StartRoutine(RequestVideo(videFlag));
}

bool AdsManager::IsVideoOpen() const {
    return GlobalData::IsLookVideo && engine::Time().UnscaledTime() < nextVideo_ + 60;
}

// Until the video covers the game, a second tap could take the reward without it, or close its screen. On a slow phone
// that can take a few seconds.
Routine AdsManager::RequestVideo(VideFlag videFlag) {
    std::optional<Rest> rest(std::in_place);
    co_await RealSeconds(0.2);
    MsgDispatcher::SendToAll(GlobalEventType::ShowAdsVideo);
    int flag = shownVideo_ = static_cast<int>(videFlag);
    if (AppSetting::IsVersionPackage || GlobalData::JumpVideo()) {
        rest.reset();
        if (AppSetting::IsVersionPackage) nextVideo_ = engine::Time().UnscaledTime();
        EndVideo(std::to_string(flag), true);
        co_return;
    }
    GlobalData::IsLookVideo = HostAnswers();
    ShowVideoStatic(flag);
    const double end = engine::Time().UnscaledTime() + 3;
    co_await Until([end] { return !GlobalData::IsLookVideo || engine::Time().UnscaledTime() >= end; });
}

void AdsManager::EndVideo(const std::string& flag, bool watched) {
    std::exchange(videoPlayAction_, nullptr)(flag, watched);
}

void AdsManager::afterVideo(std::string text) {
    Json answer = Util::DataParse(text);
    std::string flag = answer["videoFlag"].ToText(), result = answer["result"].ToText();
    engine::Log("Ads:解析视频回调：videoFlag[" + flag + "] result[" + result + "] ");
    // If an answer comes twice, it counts once and must not pay for the next video.
    if (!GlobalData::IsLookVideo || (!flag.empty() && flag != std::to_string(shownVideo_))) return;
    GlobalData::IsLookVideo = false;
    bool watched = result == "0";
    if (watched && IsOpenAdsRepory)
        Guarded("The report of a video", [&] { ReportManager::Instance()->ReportVideo(flag); });
    MsgDispatcher::SendToAll(GlobalEventType::AdsPlayCallBack, {watched});
    EndVideo(flag, watched);
}

void AdsManager::setVideoButtonStatus(std::string text) {
    std::string status = Util::DataParse(text)["status"].ToText();
    engine::Log("Ads:收到插件视频按钮状态：status[" + status + "]");
    if (AppSetting::IsVersionPackage || SDKExtension::IsInReview()) return;
    engine::Log("发送按钮状态到业务层：status[" + status + "]");
    KZQSDKManager::Instance()->ChangeVideoBtnState(status == "2");
    MsgDispatcher::SendMessage(GlobalEventType::VideoButtonStatus, {status});
}

}

#include "common/ads/VideoButton.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace GameFramework {
namespace {

constexpr double PlayCooldownSeconds = 5, ClickCooldownSeconds = 1;

Ref<ReportManager> Reporter() { return ReportManager::Instance(); }

}

template<class Base>
void VideoButton<Base>::OnCreated() {
    Base::OnCreated();
    Refresh();
    if (!row_ || row_->showType == BtnShowType::Condition) Hide();
}

template<class Base>
void VideoButton<Base>::OnEnabled() {
    Base::OnEnabled();
    if (!CanOfferVideo()) return Hide();
    if (AutoCallBtnShow) VideoBtnShow(true);
    if (OffersAlways()) this->StartRoutine(ReportAgain());
}

template<class Base>
void VideoButton<Base>::OnDestroyed() {
    RemoveVideoBtnListeners();
    Base::OnDestroyed();
}

template<class Base>
void VideoButton<Base>::Refresh() {
    videoEnabled_ = SDKExtension::IsOpen(SDKOpenFunction::AdsVideo);
    if (ownReports_) return;
    const VideoBtnData* row = VideoBtnManager::GetVideoBtnData(videoID);
    row_ = row ? std::optional(*row) : std::nullopt;
    reports_ = row ? Reports{row->ReportLable, row->Video_param1, row->Video_param2} : Reports();
}

template<class Base>
void VideoButton<Base>::ResetVideoBtnData(int id) {
    if (id == videoID) return engine::Log(Format("设置的ID与已有的ID是一样的=[{0}]", id));
    videoID = id;
    ReadRow();
    if (!CanOfferVideo()) Hide();
}

template<class Base>
void VideoButton<Base>::SetVideoBtnData(const std::string& label, const std::string& param1,
                                        const std::string& param2) {
    reports_ = {label, param1, param2};
    ownReports_ = true;
}

template<class Base>
void VideoButton<Base>::RemoveVideoBtnListeners() {
    clickEvent.Clear();
    playResultEvent.Clear();
}

template<class Base>
void VideoButton<Base>::Hide() {
    this->Node().SetActive(false);
}

template<class Base>
void VideoButton<Base>::SetButtonState(BtnState state) {
    if (!row_) return;
    state_ = state;
    if (state == BtnState::Hide) return Hide();
    SetNotReadyLook(state == BtnState::ActiveNotClick);
    if (state == BtnState::Active && reported_ == Reported::Create) ReportReady();
}

template<class Base>
bool VideoButton<Base>::CheckCanShowVideo() {
    Refresh();
    if (!CanOfferVideo()) return false;
    if (OffersAlways()) return true;
    ReportCreated();
    bool ready = SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady, true);
    this->Node().SetActive(ready);
    state_ = ready ? BtnState::Active : BtnState::ActiveNotClick;
    if (ready) ReportReady();
    return ready;
}

template<class Base>
void VideoButton<Base>::VideoBtnShow(bool canShow) {
    if (!canShow)
        Reporter()->NewReportVideoUnable(reports_.label);
    else if (!AdsManager::Instance()->isVideoReady())
        Reporter()->NewReportVideoNoAds(reports_.label);
    else
        Reporter()->NewReportVideoShow(reports_.label, reports_.param1, reports_.param2);
}

template<class Base>
void VideoButton<Base>::PlayClickSound() {
    if (row_->AudioId != -1) UIAudioManager::Instance().Play(AudioCompositeType::Parallel, {row_->AudioId});
}

template<class Base>
void VideoButton<Base>::Press() {
    PlayClickSound();
    double now = engine::Time().UnscaledTime();
    // A much longer wait is left over from an earlier run in this process, which had its own clock.
    if (const double wait = nextVideo_ - now; wait > 0 && wait < 2 * PlayCooldownSeconds)
        return engine::Log(Format("目前正处于视频播放CD中:{0}", wait));
    if (now < nextClick_) return engine::Log(Format("目前正处于视频点击CD中{0}", nextClick_ - now));
    nextClick_ = now + ClickCooldownSeconds;
    Reporter()->TrackVideo(3);
    Reporter()->NewReportVideoClick(reports_.label, reports_.param1, reports_.param2);
    Ref<Component> self = this; // a listener may close the screen
    clickEvent(state_ == BtnState::Active);
    if (self) OrdinaryClick();
    if (self && state_ == BtnState::Active) PlayVideo();
}

template<class Base>
void VideoButton<Base>::PlayVideo() {
    nextVideo_ = engine::Time().UnscaledTime() + PlayCooldownSeconds;
    Reporter()->NewReportVideoPlay(reports_.label, reports_.param1, reports_.param2);
    // The screen may be closed before the video ends.
    AdsManager::Instance()->ShowVide(row_->videFlag, [self = Ref<VideoButton>(this), row = *row_,
                                                      reports = reports_](const std::string&, bool watched) {
        bool asksAgain = row.showType == BtnShowType::MultipleShow && self && self->Active();
        if (asksAgain) {
            self->reported_ = Reported::None;
            self->StartRoutine(self->ReportAgain());
        }
        ReportResult(row, reports, watched);
        if (!self) return;
        if (watched && reports.label.empty()) self->OnEmptyReportLabel();
        self->playResultEvent(watched);
    });
}

template<class Base>
void VideoButton<Base>::ReportResult(const VideoBtnData& row, const Reports& reports, bool watched) {
    if (!watched) return Reporter()->NewReportVideoFail(reports.label, reports.param1, reports.param2);
    Reporter()->NewReportVideoSuccess(reports.label, reports.param1, reports.param2);
    std::string key = row.videFlag == VideFlag::Flag1   ? "videoreward"
                      : row.videFlag == VideFlag::Flag2 ? "videoalive"
                      : row.videFlag == VideFlag::Flag3 ? "videounlock"
                                                        : "";
    Reporter()->ReportEvent(key, AppSetting::ReruRizaName(), 1);
    if (!reports.label.empty()) Reporter()->ReportEvent(key + "_" + AppSetting::ReruRizaName(), reports.label, 1);
}

template<class Base>
void VideoButton<Base>::ReportCreated() {
    Reporter()->TrackVideo(1);
    reported_ = Reported::Create;
}

template<class Base>
void VideoButton<Base>::ReportReady() {
    Reporter()->TrackVideo(2);
    reported_ = Reported::Ready;
}

template<class Base>
Routine VideoButton<Base>::ReportAgain() {
    co_await Seconds(1);
    ReportCreated();
    if (SDKExtension::IsOpen(SDKOpenFunction::VideoIsReady)) ReportReady();
}

template class VideoButton<Button>;
template class VideoButton<Component>;

}

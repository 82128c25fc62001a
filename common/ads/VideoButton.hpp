#pragma once
#include "sdk/ads/VideoBtnManager.hpp"

namespace GameFramework {

// The base of all buttons that offer a rewarded video. Each has a row in the table "VideoBtnConfig". Its screen gives
// the reward:
//
//     Get<UIVideoBtn>("btnSpin")->AddVideoPlayCallBack({this, &WheelUI::OnVideo});     // void OnVideo(bool watched)
//
// The button can be pressed even if no video is ready; then it only sends clickEvent, with false. The next video can be
// requested after 5 seconds, and the same button pressed again after one.
template<class Base>
class VideoButton : public Base, public IKZQVideoBtn {
public:
    // The id of its row.
    int videoID = 0;
    // Sends a report each time the button appears.
    bool AutoCallBtnShow = true;

    // The arguments: whether a video is ready, and whether it was watched to its end.
    VideoBtnEvent clickEvent, playResultEvent;
    void AddVideoBtnEvent(VideoBtnEvent::Handler listener) { clickEvent.Add(std::move(listener)); }
    void AddVideoPlayCallBack(VideoBtnEvent::Handler listener) { playResultEvent.Add(std::move(listener)); }
    void RemoveVideoBtnListeners();

    BtnState State() const { return state_; }
    void SetButtonState(BtnState state) override;
    void VideoBtnShow(bool canShow) override;

    // Switches to another row.
    void ResetVideoBtnData(int id);
    // Texts for the reports, instead of those in the row.
    void SetVideoBtnData(const std::string& label, const std::string& param1, const std::string& param2);
    // Buttons of the kind "Condition" stay hidden until this is called: it shows the button if a video is ready.
    // Returns whether the button is shown.
    bool CheckCanShowVideo();
    // The same as a tap.
    void Press();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;

protected:
    // For subclasses that do more than that.
    virtual void SetNotReadyLook(bool notReady) {}
    virtual void OnEmptyReportLabel() {}
    virtual void PlayClickSound();

    virtual void ReadRow() { Refresh(); }
    virtual void OrdinaryClick() {}
    void Refresh();
    void Hide();
    bool CanOfferVideo() const { return videoEnabled_ && row_; }
    bool OffersAlways() const { return CanOfferVideo() && row_->showType != BtnShowType::Condition; }

    std::optional<VideoBtnData> row_;
    bool videoEnabled_ = true;

private:
    struct Reports {
        std::string label, param1, param2;
    };
    enum class Reported { None, Create, Ready };

    void ReportCreated();
    void ReportReady();
    Routine ReportAgain();
    void PlayVideo();
    static void ReportResult(const VideoBtnData& row, const Reports& reports, bool watched);

    BtnState state_ = BtnState::Hide;
    Reports reports_;
    bool ownReports_ = false;
    Reported reported_ = Reported::None;
    // In unscaled time. All buttons of a kind wait for the same next video.
    double nextClick_ = 0;
    static inline double nextVideo_ = 0;

    BOOST_DESCRIBE_CLASS(VideoButton, (Base), (videoID, AutoCallBtnShow), (), ())
};

}

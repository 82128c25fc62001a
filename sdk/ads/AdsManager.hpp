#pragma once
#include "sdk/KZQSDKManager.hpp"
#include <array>

namespace GameFramework {

// What a rewarded video is for. The host gets the number and names it again when the video has ended.
enum class VideFlag { Flag1, Flag2, Flag3 };

// Adverts: banners, interstitials, rewarded videos, and feed ads that the host draws into a frame of a screen. The host
// shows them; players who have bought "no adverts" see rewarded videos only.
//
//     AdsManager::Instance()->ShowVide(VideFlag::Flag1, [](const std::string& flag, bool watched) {
//         if (watched) GiveReward();
//     });
class AdsManager : public Component {
public:
    static Ref<AdsManager> Instance() { return KZQSDKManager::AddSdkComponent<AdsManager>(); }

    // Names the game to the host: "game,mode".
    std::string GameName = "SDKTest";
    // Watched videos are reported as counters, too.
    bool IsOpenAdsRepory = false;

    // Banners, at the host's positions 0 and 1.
    void ShowBanner(int pos = 1, bool filterHighMemorySDK = true);
    void HideBanner() { HideBannerStatic(); }
    float GetBannerSizeScale(int pos);

    // Interstitials. With isPauseGame the game stands still for half a second, until the advert has covered it.
    Event<void(bool shown)> InterstPlayCallBack;
    Event<void()> InterstCloseCallBack;
    void ShowInterst(bool isPauseGame = true);
    void ShowInterstNew(const std::string& interName, bool isPauseGame) {
        ShowNamedInterst(interName, "0", isPauseGame);
    }
    void ShowTimerInterst(const std::string& interName, bool isPauseGame) {
        ShowNamedInterst(interName, "1", isPauseGame);
    }
    bool IsCanShowInters(const std::string& mtype = "0");
    bool IsCanShowTimerInters() { return IsCanShowInters("1"); }
    // Sends "GF_ShowInterst" when it says yes.
    bool CheckCanShowInterst();
    // None before the application has run for this many seconds.
    void SetFirstInterstTimes(float seconds) { firstInterstTimes_ = seconds; }

    // Rewarded videos. The callback is called once, with the flag as text and whether the video was watched to its end. A
    // request within 4 seconds of another shows no second video, but its callback takes the place of the first.
    using VideoCallback = Callback<void(const std::string& flag, bool watched)>;
    bool IsCanShowVideo();
    bool isVideoReady();
    void ShowVide(VideFlag videFlag, VideoCallback callback);
    // While it comes up and plays: for a minute at most, as the host may never tell that it has ended.
    bool IsVideoOpen() const;

    // Free of adverts, by a purchase or by the host's word.
    void SetRemoveAds_M();
    int GetRemoveAdsState_Override();
    bool IsOpenRemoveAds_Override() { return GetRemoveAdsState_Override() == 1; }
    void SetRestoreAdsStatic_Override();

    // Feed ads. The frame has the nodes "PictureRect", with a text below it, and "FooterRect", maybe "SnowflakeImg"; with
    // the new form these and "PictureMask" and "afterAd" are outlets. Answers the ad's number, -1 when there is none and
    // the game's own picture stays.
    int ShowInformationFlow(Ref<SceneObject> frame);
    int ShowInformationFlowNew(Ref<SceneObject> frame, int sceneId);
    void RemoveInformationFlow(int id);
    // Red, green and blue of each.
    using Rgb = std::array<int, 3>;
    void SetInformationFlowUIColor(Rgb title, Rgb actionBackground, Rgb action);
    // The corners of a rectangle on the screen as x, y from the top, width and height.
    static std::vector<int> CalculationPlatformRect(const std::array<Vec2, 4>& corners);
    void NotifyScreenSizeChanged();

    // The host's own operations.
    void ShowBannerStatic(int pos);
    void ShowBannerStatic(int pos, bool filterHighMemorySDK);
    void HideBannerStatic();
    void ShowInterstitialStatic(const std::string& game);
    bool IsShowVideoStatic();
    bool IsVideoReadyStatic();
    void ShowVideoStatic(int flag);
    int GetAdsStatusStatic(int scene, int id);
    // Draws a feed ad; answers its index. The inner rectangles count from the corner of the outer one.
    int ShowAdsStatic(int scene, int id, const std::vector<int>& rootRect, const std::vector<int>& pictureRect,
                      const std::vector<int>& footerRect, const Rgb& titleColor, const Rgb& actionBackgroundColor,
                      const Rgb& actionColor);
    void RemoveAdsWidgetStatic(int index);
    void SetAdsVisibleStatic(int index, bool visible);
    void SetRemoveAdsStatic();
    int GetRemoveAdsState();
    bool IsOpenRemoveAds();
    void SetRestoreAdsStatic();
    int GetVideoStatus();
    bool DelayShowBigAdsStatic();
    void RequestGameOverBigAdsStatic();
    int GetDrawVideoButtonStatusStatic();
    void ShowDrawVideoStatic();
    bool ShowInterstitialResult(const std::string& game, const std::string& interName, const std::string& mtype);
    bool IsInterstitialReadyStatic(const std::string& game, const std::string& mtype);

private:
    void afterVideo(std::string text);
    void setVideoButtonStatus(std::string text);
    void showInterstitialResult(std::string text);
    void showInterstitialClose();
    void requestGameOverBigAdsCallback(std::string text);

    void ShowNamedInterst(const std::string& interName, const std::string& mtype, bool isPauseGame);
    Routine PauseForInterst();
    Routine RequestVideo(VideFlag videFlag);
    void EndVideo(const std::string& flag, bool watched);

    struct FeedAd;
    FeedAd PartsOf(Ref<SceneObject> frame, bool outlets);
    int ShowFeedAd(Ref<SceneObject> frame, bool outlets, int scene);
    Routine ShowFeedAdAgain();

    float firstInterstTimes_ = 0;
    VideoCallback videoPlayAction_;
    double nextVideo_ = 0;
    int shownVideo_ = -1; // its VideFlag

    Rgb titleColor_{}, actionBackgroundColor_{}, actionColor_{};
    // What was shown last.
    Ref<SceneObject> feedAdFrame_;
    bool feedAdHasOutlets_ = false;
    int feedAdScene_ = 2, feedAdIndex_ = -1;

    BOOST_DESCRIBE_CLASS(AdsManager, (Component), (), (),
                         (afterVideo, setVideoButtonStatus, showInterstitialResult, showInterstitialClose,
                          requestGameOverBigAdsCallback))
};

}

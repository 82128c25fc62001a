#pragma once
#include "sdk/KZQSDKManager.hpp"
#include <array>

namespace GameFramework {

// What a rewarded video is for. The host gets the number and sends it back when the video ends.
enum class VideFlag { Flag1, Flag2, Flag3 };

// Adverts: banners, interstitials, rewarded videos, and feed ads, which the host draws into a frame on a screen. The
// host shows them; players who have bought "no adverts" see only rewarded videos.
//
//     AdsManager::Instance()->ShowVide(VideFlag::Flag1, [](const std::string& flag, bool watched) {
//         if (watched) GiveReward();
//     });
class AdsManager : public Component {
public:
    static Ref<AdsManager> Instance() { return KZQSDKManager::AddSdkComponent<AdsManager>(); }

    // How the host knows the game: "game,mode".
    std::string GameName = "SDKTest";
    // True: watched videos are also reported as counters.
    bool IsOpenAdsRepory = false;

    // Banners, at the host's positions 0 and 1.
    void ShowBanner(int pos = 1, bool filterHighMemorySDK = true);
    void HideBanner() { HideBannerStatic(); }
    float GetBannerSizeScale(int pos);

    // Interstitials. With isPauseGame, the game pauses for half a second, until the advert covers it.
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
    // Sends "GF_ShowInterst" if it returns true.
    bool CheckCanShowInterst();
    // No interstitials until the application has run for this many seconds.
    void SetFirstInterstTimes(float seconds) { firstInterstTimes_ = seconds; }

    // Rewarded videos. The callback is called once, with the flag as text and whether the video was watched to its end.
    // A request within 4 seconds of another doesn't show a second video, but its callback replaces the first.
    using VideoCallback = Callback<void(const std::string& flag, bool watched)>;
    bool IsCanShowVideo();
    bool isVideoReady();
    void ShowVide(VideFlag videFlag, VideoCallback callback);
    // True while a video opens and plays, but for a minute at most: the host may never say that it has ended.
    bool IsVideoOpen() const;

    // No adverts, after a purchase or because the host says so.
    void SetRemoveAds_M();
    int GetRemoveAdsState_Override();
    bool IsOpenRemoveAds_Override() { return GetRemoveAdsState_Override() == 1; }
    void SetRestoreAdsStatic_Override();

    // Feed ads. The frame has the nodes "PictureRect", with a text inside, "FooterRect" and perhaps "SnowflakeImg"; in
    // the new form these, "PictureMask" and "afterAd" are outlets. Returns the ad's number, or -1 if there is none and
    // the game's own picture stays.
    int ShowInformationFlow(Ref<SceneObject> frame);
    int ShowInformationFlowNew(Ref<SceneObject> frame, int sceneId);
    void RemoveInformationFlow(int id);
    // Red, green and blue of each.
    using Rgb = std::array<int, 3>;
    void SetInformationFlowUIColor(Rgb title, Rgb actionBackground, Rgb action);
    // Converts the corners of a rectangle on the screen to x, y from the top, width and height.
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
    // Draws a feed ad and returns its index. The inner rectangles are relative to the corner of the outer one.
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
    // The feed ad that was shown last.
    Ref<SceneObject> feedAdFrame_;
    bool feedAdHasOutlets_ = false;
    int feedAdScene_ = 2, feedAdIndex_ = -1;

    BOOST_DESCRIBE_CLASS(AdsManager, (Component), (), (),
                         (afterVideo, setVideoButtonStatus, showInterstitialResult, showInterstitialClose,
                          requestGameOverBigAdsCallback))
};

}

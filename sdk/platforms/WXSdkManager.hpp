#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct Style {
    int left = 0, top = 0, width = 0, height = 0;
};
struct WXCreateBannerAdParam {
    std::string adUnitId;
    int adIntervals = 0, FixedHeight = 0;
    Style style;
};
struct WXCreateInterstitialAdParam {
    std::string adUnitId;
};
struct WXCreateRewardedVideoAdParam {
    std::string adUnitId;
    bool multiton = false;
};

enum class WXEnvVersion { develop, trial, release };
struct MiniProgram {
    std::string appId;
    WXEnvVersion envVersion = WXEnvVersion::develop;
    std::string version;
};
struct Plugin {
    std::string appId, version;
};
struct WXAccountInfo {
    MiniProgram miniProgram;
    Plugin plugin;
};

enum class WxReportType { Time, Count };

// What a mini-program platform can do. A build for one derives from this.
class WXSdkHandler {
public:
    using VideoCallback = Callback<void(const std::string&, bool)>;
    using LoginCallback = Callback<void(int, const std::string&)>;

    virtual ~WXSdkHandler() = default;
    virtual void Update() = 0;
    virtual void CreateBanner(const std::vector<WXCreateBannerAdParam>& banners) = 0;
    virtual void CreateInterstitial(const std::vector<WXCreateInterstitialAdParam>& interstitials) = 0;
    virtual void CreateVideo(const std::vector<WXCreateRewardedVideoAdParam>& videos) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
    virtual void ShowInterstitial() = 0;
    virtual void ShowVideo(VideoCallback callback) = 0;
    virtual bool AdsIsReady() = 0;
    virtual void ReportEventNow(const std::string& eventStr, const std::string& labelStr) = 0;
    virtual void ReportEventCount(const std::string& eventStr, const std::string& labelStr, WxReportType type) = 0;
    virtual void OnNewEvent(const std::string& eventId, const std::string& jsonProperties) = 0;
    virtual void ShareAppMessage(const std::string& title, const std::string& imgURL) = 0;
    virtual std::string GetOnlineConfigParams(const std::string& paramKey) = 0;
    virtual void ShowToast(const std::string& msg) = 0;
    virtual WXAccountInfo GetAccountInfoSync() = 0;
    virtual void Login(int inOrOut, LoginCallback callback) {}
};

// The services of that platform. Without a handler, calls do nothing and return nothing.
class WXSdkManager {
public:
    using Text = const std::string&;
    void Init(std::shared_ptr<WXSdkHandler> handler) { adsHandler_ = std::move(handler); }

    void Update() { Tell(&WXSdkHandler::Update); }
    void CreateBanner(const std::vector<WXCreateBannerAdParam>& banners) { Tell(&WXSdkHandler::CreateBanner, banners); }
    void CreateInterstitial(const std::vector<WXCreateInterstitialAdParam>& interstitials) {
        Tell(&WXSdkHandler::CreateInterstitial, interstitials);
    }
    void CreateVideo(const std::vector<WXCreateRewardedVideoAdParam>& videos) {
        Tell(&WXSdkHandler::CreateVideo, videos);
    }
    void ShowBanner() { Tell(&WXSdkHandler::ShowBanner); }
    void HideBanner() { Tell(&WXSdkHandler::HideBanner); }
    void ShowInterstitial() { Tell(&WXSdkHandler::ShowInterstitial); }
    void ShowVideo(WXSdkHandler::VideoCallback callback) { Tell(&WXSdkHandler::ShowVideo, callback); }
    bool AdsIsReady();
    void ReportEventNow(Text eventStr, Text labelStr) { Tell(&WXSdkHandler::ReportEventNow, eventStr, labelStr); }
    void ReportEventCount(Text eventStr, Text labelStr, WxReportType type) {
        Tell(&WXSdkHandler::ReportEventCount, eventStr, labelStr, type);
    }
    void OnNewEvent(Text eventId, Text jsonProperties) { Tell(&WXSdkHandler::OnNewEvent, eventId, jsonProperties); }
    // Once per game, even across restarts.
    void OnNewEventOnlyOnce(Text eventId, Text jsonProperties);
    void ShareAppMessage(Text title, Text imgURL) { Tell(&WXSdkHandler::ShareAppMessage, title, imgURL); }
    std::string GetOnlineConfigParams(Text paramKey) {
        return adsHandler_ ? adsHandler_->GetOnlineConfigParams(paramKey) : std::string();
    }
    void ShowToast(Text msg) { Tell(&WXSdkHandler::ShowToast, msg); }
    WXAccountInfo GetAccountInfoSync() { return adsHandler_ ? adsHandler_->GetAccountInfoSync() : WXAccountInfo(); }
    void Login(int inOrOut, WXSdkHandler::LoginCallback callback) { Tell(&WXSdkHandler::Login, inOrOut, callback); }

private:
    template<class... A, class... Args>
    void Tell(void (WXSdkHandler::*operation)(A...), const Args&... arguments) {
        if (adsHandler_) (*adsHandler_.*operation)(arguments...);
    }
    std::shared_ptr<WXSdkHandler> adsHandler_;
};

}

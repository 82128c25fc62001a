#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace GameFramework {

// The services of a distribution platform that has its own SDK instead of the host application. A build for one derives
// from this and overrides what the platform offers; everything else returns nothing, false or 0.
class ISDK {
public:
    virtual ~ISDK() = default;

    // Application, device and online configuration.
    virtual std::string GetPackageName() { return {}; }
    virtual std::string GetVersionName() { return {}; }
    virtual std::string GetInstallVersion() { return {}; }
    virtual bool IsInstallVersion() { return {}; }
    virtual std::string GetAppChannel() { return {}; }
    virtual int GetAppChannelId() { return {}; }
    virtual void SetAppChannelId(int channelId) {}
    virtual bool IsFirstStartVer() { return {}; }
    virtual int GetStartNum() { return {}; }
    virtual std::int64_t GetFirstInstallTime() { return {}; }
    virtual int GetScreenWidth() { return {}; }
    virtual int GetScreenHeight() { return {}; }
    virtual int GetSystemLanguage() { return {}; }
    virtual std::string GetDeviceId() { return {}; }
    virtual std::string GetUUID() { return {}; }
    virtual bool IsWifi() { return {}; }
    virtual bool IsRootSystem() { return {}; }
    virtual std::string GetOsCountryCode() { return {}; }
    virtual int GetPublishCountryCode() { return {}; }
    virtual std::string GetPhoneInfo() { return {}; }
    virtual std::string GetLocalMacAddress() { return {}; }
    virtual std::string GetIDFA() { return {}; }
    virtual std::string GetAndroidId() { return {}; }
    virtual std::string GetIMEI() { return {}; }
    virtual std::string GetIMSI() { return {}; }
    virtual std::int64_t GetAppBuildTime() { return {}; }
    virtual void ShowPreferences() {}
    virtual int GetSDAvailableSizeStatic() { return {}; }
    virtual int GetDesignModeStatic() { return {}; }
    virtual bool ShowMoreGameStatic() { return {}; }
    virtual std::string GetOnlineConfigParams(const std::string& param) { return {}; }
    virtual std::string GetOnlineConfigParamsByAppVer(const std::string& param) { return {}; }
    virtual void SetGameId(int gameId) {}
    virtual int GetATTrackStateStatic() { return {}; }
    virtual void ShowAllowedUserATTrackStatic() {}
    virtual int GetDeviceLocalStatic() { return {}; }
    virtual void JumpToAppSetting() {}
    virtual void GetOnlineOsCountryCode() {}
    virtual int GetLocaleLanguageCode() { return {}; }
    virtual std::int64_t GetAppLastLaunchTimeStatic() { return {}; }
    virtual std::string GetUmengAppKey() { return {}; }
    virtual std::string GetAllOnlineConfigParamsStatic() { return {}; }
    virtual void OpenPrivacyRecallActStatic() {}
    virtual void JumpToPermissionSettingStatic() {}
    virtual bool ShowPrivacyRecallStatic() { return {}; }
    virtual int GetLocaleCountryCode() { return {}; }
    virtual std::string GetChannelInfoStatic() { return {}; }

    // Advertising.
    virtual void ShowBannerStatic(int pos) {}
    virtual void ShowBannerStatic(int pos, bool filterHighMemorySDK) {}
    virtual void HideBannerStatic() {}
    virtual void ShowInterstitialStatic(const std::string& game) {}
    virtual bool IsShowVideoStatic() { return {}; }
    virtual bool IsVideoReadyStatic() { return {}; }
    virtual void ShowVideoStatic(int flag) {}
    virtual int GetAdsStatusStatic(int scene, int id) { return {}; }
    virtual int ShowAdsStatic(int scene, int id, const std::vector<int>& rootRect, const std::vector<int>& pictureRect,
                              const std::vector<int>& footerRect, const std::vector<int>& titleColor,
                              const std::vector<int>& actionBackgroundColor, const std::vector<int>& actionColor) {
        return {};
    }
    virtual void RemoveAdsWidgetStatic(int index) {}
    virtual void SetAdsVisibleStatic(int index, bool visible) {}
    virtual void SetRemoveAdsStatic() {}
    virtual int GetRemoveAdsState() { return {}; }
    virtual bool IsOpenRemoveAds() { return {}; }
    virtual void SetRestoreAdsStatic() {}
    virtual int GetVideoStatus() { return {}; }
    virtual float GetBannerSizeScale(int pos) { return {}; }
    virtual bool DelayShowBigAdsStatic() { return {}; }
    virtual void RequestGameOverBigAdsStatic() {}
    virtual int GetDrawVideoButtonStatusStatic() { return {}; }
    virtual void ShowDrawVideoStatic() {}
    virtual bool ShowInterstitialResult(const std::string& game, const std::string& interName,
                                        const std::string& mtype) {
        return {};
    }
    virtual bool IsInterstitialReadyStatic(const std::string& game, const std::string& mtype) { return {}; }

    // Analytics events.
    virtual void OnEvent(const std::string& event_id, const std::string& label) {}
    virtual void OnEvent(const std::string& event_id, const std::string& label, int n) {}
    virtual void OnEventDuration(const std::string& event_id, int ms) {}
    virtual void OnEventDuration(const std::string& event_id, const std::string& label, int ms) {}
    virtual void OnEventOnlyOnce(const std::string& event_id, const std::string& label) {}
    virtual void OnEventOnlyOnce(const std::string& event_id, const std::string& label, int n) {}
    virtual void TrackVideoStatic(int type) {}
    virtual void OnEventHomeApp() {}
    virtual void OnNewEvent(const std::string& eventId) {}
    virtual void OnNewEvent(const std::string& eventId, const std::string& jsonProperties) {}
    virtual void OnNewEventOnlyOnce(const std::string& eventId) {}
    virtual void OnNewEventOnlyOnce(const std::string& eventId, const std::string& jsonProperties) {}

    // Sharing.
    virtual bool IsShowShare() { return {}; }
    virtual int GetShareMode() { return {}; }
    virtual void ShareImage(const std::string& title, const std::string& content, const std::string& url,
                            const std::string& imgFile) {}
    virtual void ShareText(const std::string& title, const std::string& content, const std::string& url) {}
    virtual std::string GetShareUrl() { return {}; }
    virtual void ShareApp(int sharetype, const std::string& title, const std::string& content,
                          const std::string& imgFile, const std::vector<std::string>& args, int count) {}

    // User, login, consent, rating and account.
    virtual bool ShowLogin() { return {}; }
    virtual void LoginComStatic(int inOrOut) {}
    virtual bool IsShowFeedback() { return {}; }
    virtual void ShowFeedback() {}
    virtual void ShowUpdateDalogStatic() {}
    virtual bool IsRequestLocationInEeaOrUnknownStatic() { return {}; }
    virtual void ShowGDPRDialogStatic() {}
    virtual bool IsShowEvaluate() { return {}; }
    virtual int GetEvaluateMode() { return {}; }
    virtual void ShowEvaluate() {}
    virtual void CheckNeedCertification() {}
    virtual void ShowCertification() {}
    virtual int LoginServerStateStatic() { return {}; }
    virtual void LoginAppServerStatic() {}
    virtual void LoginUploadUserDataStatic(const std::string& keyInfo, const std::string& valueInfo) {}
    virtual void LoginGetUserDataStatic(const std::string& keyInfo) {}
    virtual std::string LoginGetCurrentUserInfo() { return {}; }
    virtual void LoginDismissDialog() {}
    virtual int GetUnderAgeLimitLevelStatic() { return {}; }
    virtual void ShowEligibleAgeAlertStatic() {}
    virtual int GetOrganicInstallStatic() { return {}; }
    virtual void GameServiceUnlockAchievements(int atype, const std::string& achievementId, int increment) {}
    virtual void GameServiceShowAchievements() {}
    virtual bool GameServiceIsShowAchievements() { return {}; }
    virtual void GameShareDynamicLinks(const std::string& aJson) {}
    virtual std::string GameGetCurDynamicLinks() { return {}; }
    virtual bool IsShowForeignPolicy() { return {}; }
    virtual void GotoPrivacyPolicyForeignStatic() {}
    virtual void GotoTermsServiceForeignStatic() {}
    virtual void DoAccountLoginOffStatic() {}
    virtual void DoAccountLoginOffSuccessStatic() {}

    // Device tools, sound effects, notifications, domains and test switches.
    virtual void VibrateStatic(std::int64_t milliseconds, int shakeLevel) {}
    virtual void ShowToast(const std::string& msg) {}
    virtual void ShowExitDialog() {}
    virtual void OpenUrl(const std::string& url) {}
    virtual void CopyMsgToClipboard(const std::string& msg) {}
    virtual std::string GetClipboardMsg() { return {}; }
    virtual void Copy2SystemDCIM(const std::string& copyFile) {}
    virtual void GotoAppStore(const std::string& packageName) {}
    virtual std::string GetNetworkTypeStatic() { return {}; }
    virtual bool IsShowPolicy() { return {}; }
    virtual void GotoTermsServiceStatic() {}
    virtual void GotoPrivacyPolicyStatic() {}
    virtual void OpenApp(int id) {}
    virtual bool IsAppInstalled(int id) { return {}; }
    virtual bool IsShowRealNameRegistration() { return {}; }
    virtual bool IsShowContactInformation() { return {}; }
    virtual int GetDurationTimeStatic() { return {}; }
    virtual bool OnlineResStatic() { return {}; }
    virtual void NotifyGameStart() {}
    virtual void PreloadEffect(const std::string& path) {}
    virtual int PlayEffect(const std::string& path, bool isLoop) { return {}; }
    virtual int PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) { return {}; }
    virtual void PauseEffect(int soundId) {}
    virtual void ResumeEffect(int soundId) {}
    virtual void StopEffect(int soundId) {}
    virtual float GetEffectsVolume() { return {}; }
    virtual void SetEffectsVolume(float volume) {}
    virtual void UnloadEffect(const std::string& path) {}
    virtual void PauseAllEffects() {}
    virtual void ResumeAllEffects() {}
    virtual void StopAllEffects() {}
    virtual void SetAudioFocus(bool isAudioFocus) {}
    virtual void End() {}
    virtual int GetDaysByFirstLaunch() { return {}; }
    virtual bool IsDebugVersion() { return {}; }
    virtual int GetGameBanHaoType() { return {}; }
    virtual void ShowGameBanHao() {}
    virtual std::string CreateQRcodeSyncStatic(const std::string& content, int widthPix, int heightPix, int padding) {
        return {};
    }
    virtual void CreateQRcodeAsyncStatic(const std::string& content, int widthPix, int heightPix, int padding) {}
    virtual std::string CheckSensitiveWord(const std::string& content) { return {}; }
    virtual void ShowUnionGameStatic(int gameType, const std::string& gameName) {}
    virtual void GoUnionGameHomeStatic() {}
    virtual int GetGameHomePageEngineStatic() { return {}; }
    virtual int IsAllowedUserNotificationStatic() { return {}; }
    virtual void ShowAllowedUserNotificationStatic() {}
    virtual void CancelUserNotificationInfoStatic() {}
    virtual void CreateUserNotificationInfoStatic(const std::string& title, const std::string& content,
                                                  const std::string& dateStr, int type) {}
    virtual void CreateBadgeNumberNotificationInfoStatic(const std::string& dateStr) {}
    virtual std::string GetPreviousVersion() { return {}; }
    virtual int GetNetworkingStateStatic() { return {}; }
    virtual std::string GetShiLingTiShiStatic() { return {}; }
    virtual void SetAppDebugStatic(int debug) {}
    virtual int GetAppDebugStatic(int debugLevel) { return {}; }
    virtual bool CanShowOppoGameCenterStatic() { return {}; }
    virtual void OpenOppoGameCenterStatic() {}
    virtual int GetKeyboardHeightStatic() { return {}; }
    virtual int GetPhotoCameraAuthorizationStateStatic(int ptype) { return {}; }
    virtual void ShowPhotoCameraAuthorizationStatic(int ptype) {}
    virtual std::int64_t GetServerTimeByServerTimeZoneStatic() { return {}; }
    virtual int GetAppInfoPageVersion() { return {}; }
    virtual void DownloadGoogleAsset(const std::string& moduleName) {}
    virtual std::string GetGoogleAssetPath(const std::string& moduleName) { return {}; }
    virtual void GameShowDelayNotify(const std::string& jsonStr) {}
    virtual void GameClearLocalNotify(const std::string& notifyId) {}
    virtual bool GameGetNotificationOpenState() { return {}; }
    virtual std::string GetGlobeIntent() { return {}; }
    virtual bool IsAutoTestStatic() { return {}; }
    virtual void SetUserProperty(const std::string& jsonString, bool isSaveToLocal) {}
    virtual void CheckSensitiveWordByUrlStatic(const std::string& value) {}
    virtual void RedeemGetAllInfoStatic() {}
    virtual void RedeemGetCodeStatic(const std::string& infoId) {}
    virtual void RedeemVerifyCodeStatic(const std::string& cdkCode) {}
    virtual void RedeemOffCodeStatic(const std::string& infoId, const std::string& cdkCode) {}
    virtual std::string GetGameCDNDomainStatic(const std::string& key) { return {}; }
    virtual std::string GetGameBizDomainStatic(const std::string& gamename, const std::string& businessName) {
        return {};
    }
    virtual std::string GetGameBizIpStatic(const std::string& gamename, const std::string& businessName) { return {}; }
    virtual bool CheckCanOpenAppStatic(const std::string& packageName, const std::string& appleUrl) { return {}; }
    virtual bool OpenJumpAppActionStatic(const std::string& packageName, const std::string& appleUrl) { return {}; }
    virtual void CheckTestModeStatic() {}
    virtual std::string GetOpenAppUserInfoStatic() { return {}; }
    virtual bool IsSupportLogStatic() { return {}; }
    virtual void SetForbiddenBackPressStatic(bool forbidden) {}
    virtual void FileSelectorStatic(const std::string& fileFormat) {}
    virtual std::int64_t GetServerTimeStatic() { return {}; }

    // Purchases.
    virtual bool HasUnFinishOrderStatic(const std::string& productID) { return {}; }
    virtual void NewOrderInfoByGameStatic(const std::string& productID, const std::string& ext) {}
    virtual void BuySuccessCallBackFormUserStatic(const std::string& orderId) {}
    virtual void GetFailedOrdersByPlatStatic() {}
    virtual void GetFixOrdersByPlatStatic() {}
    virtual void FixOrderResultByPlatStatic(const std::string& orderId, const std::string& orderStats,
                                            const std::string& msg) {}
    virtual bool IsNeedResotreStatic() { return {}; }
    virtual void StartRestoreStatic() {}
    virtual int GetZhifuCheckIntervalStatic() { return {}; }
    virtual void GetSubscriptionResultStatic(const std::string& pProductID, const std::string& pProductKey) {}
    virtual int GetMarketTypeStatic() { return {}; }
    virtual void LoadProductInfoStatic(const std::string& skus) {}
    virtual std::string GetProductInfoStatic(const std::string& skus) { return {}; }
    virtual void ManageAllSubscriptionStatic() {}
    virtual void ManageSubscriptionStatic(const std::string& sku) {}
};

}

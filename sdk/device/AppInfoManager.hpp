#pragma once
#include "sdk/KZQSDKManager.hpp"

namespace GameFramework {

// What the host says about the channel that the game was installed from.
struct ChannelInfo {
    std::string chnlAzb, chnlAb, chnlFlag, chnlCountry;
};

// What the host application knows about the installed application and the device, and the values that its online
// service can change without a new build.
//
//     std::string mode = AppInfoManager::Instance()->GetOnlineConfigParams_Override("pingjia2020");
//     if (mode.empty()) ...; // not configured: the built-in default holds
class AppInfoManager : public Component {
public:
    static Ref<AppInfoManager> Instance() { return KZQSDKManager::AddSdkComponent<AppInfoManager>(); }

    // The application and its install.
    std::string GetPackageName();
    std::string GetVersionName();
    std::string GetInstallVersion();
    bool IsInstallVersion(); // installed with this version, not updated to it
    bool IsFirstStartVer();
    int GetStartNum();
    std::int64_t GetFirstInstallTime();
    std::int64_t GetAppBuildTime();
    std::int64_t GetAppLastLaunchTimeStatic();
    // Ids are 3000 to 5000. Any other id shows an error, but is used all the same.
    void SetGameId(int gameId);
    std::string GetUmengAppKey();

    // The store that the application came from: its kind, and the number of the channel within it. "oppo12" is (1, 12), an
    // unknown store (0, 0).
    std::string GetAppChannel();
    std::pair<int, int> GetAppChannel_Override();
    // The number in "oppo12", given the key "oppo".
    static int GetAppChannelChild(const std::string& channel, const std::string& key);
    // The player's test group.
    int GetAppChannelId();
    void SetAppChannelId(int channelId);

    // Cached once the host has answered; until then the texts are empty.
    ChannelInfo GetChannelInfoStatic_Override();

    // The device.
    int GetScreenWidth();
    int GetScreenHeight();
    int GetSystemLanguage(); // 1: simplified Chinese region
    int GetLocaleLanguageCode();
    bool IsWifi();
    bool IsRootSystem();
    int GetSDAvailableSizeStatic();
    std::string GetPhoneInfo();
    // Device ids. Release logs show only their last characters.
    std::string GetDeviceId();
    std::string GetUUID();
    std::string GetAndroidId();
    std::string GetIMEI();
    std::string GetIMSI();
    std::string GetLocalMacAddress();
    // Advert tracking needs the player's consent, which only other platforms ask for. Here there is no id, and state 0.
    std::string GetIDFA();
    virtual int GetATTrackStateStatic();
    virtual void ShowAllowedUserATTrackStatic();

    // The country, according to the device and to the online service. If the service doesn't know, it's the device's.
    std::string GetOsCountryCode();
    void GetOnlineOsCountryCode_Override(Callback<void(const std::string&)> callback);
    int GetPublishCountryCode();
    int GetLocaleCountryCode();
    int GetDeviceLocalStatic();

    // Online values are texts; "" if not configured. Each call asks the host.
    std::string GetOnlineConfigParams(const std::string& param);
    std::string GetOnlineConfigParams_Override(const std::string& paramKey) { return GetOnlineConfigParams(paramKey); }
    std::string GetOnlineConfigParamsByAppVer(const std::string& param);
    std::string GetAllOnlineConfigParamsStatic();
    int GetDesignModeStatic(); // not 0 while a store reviews the application
    bool ShowMoreGameStatic();
    bool ShowPrivacyRecallStatic();

    // Screens of the host.
    void ShowPreferences();
    void JumpToAppSetting();
    void JumpToPermissionSettingStatic();
    void OpenPrivacyRecallActStatic();

private:
    void OnlineIsoCountryCodeCallback(std::string text);

    std::vector<Callback<void(const std::string&)>> wantCountry_;
    std::optional<ChannelInfo> channelInfo_;

    BOOST_DESCRIBE_CLASS(AppInfoManager, (Component), (), (), (OnlineIsoCountryCodeCallback))
};

}

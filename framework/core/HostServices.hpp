#pragma once
#include "framework/core/GameFramework.hpp"

namespace engine {
class Button;
}

namespace GameFramework {

// The features that the host application can switch on and off.
enum class SDKOpenFunction {
    InstallVersion,
    FirstStartVer,
    IsWifi,
    isRootSystem,
    ShowMoreGameStatic,
    AdsVideo,
    DesignMode, // off while a store is reviewing the application
    ShowShare,
    ShowLogin,
    ShowFeedback,
    GDPRUser,
    ShowPolicy,
    ShowUserProtocol,
    ShowRealName,
    ShowContactInfo,
    VideoIsReady,
    ShowEvaluate,
    ShowGameBanHao,
    isSupportIap,
    isNeedResotre,
    ShowOppoGameCenter,
    DrawVideo,
    PrivacyRecall,
};

// Everything the framework asks of the phone's host application. The sdk implements it and registers itself with
// SetHost. Without a host, every call returns the defaults below.
class HostServices {
public:
    virtual ~HostServices() = default;

    // The start and end of a game.
    virtual void InitSDK() {}
    virtual void EngineGameStart() {}
    virtual void SetGameId(int gameId) {}
    virtual void StartReruRiza() {}
    virtual void CloseIapProcedure() {}
    virtual void ShowUpdateDalogStatic() {}
    virtual void TriggerPermissionRequest(int homeScreenCount, float gameSeconds) {}
    virtual void ResetPermissions() {}

    // The build and the device.
    virtual bool IsDebugVer() { return false; }
    virtual bool IsSupportLogStatic() { return false; }
    virtual bool IsGameHomeEngine() { return false; }
    // The test group that the host application assigned to the player, and whether this is a fresh install.
    virtual int GetAppChannelId() { return 0; }
    virtual void SetAppChannelId(int channelId) {}
    virtual bool IsInstallVersion() { return false; }
    // A value from the online service; empty if it has none with this name.
    virtual std::string GetOnlineConfigParams(const std::string& key) { return {}; }
    // The server's time in its own time zone, in milliseconds as TimeHelper counts them; 0 if unknown.
    virtual std::int64_t GetServerTimeByServerTimeZone() { return 0; }
    virtual void ShowExitDialog() {}
    virtual int GetDaysByFirstLaunch() { return 0; }
    // A code from the host's own list of languages.
    virtual int GetLocaleLanguageCode() { return 0; }
    // 1 in regions that use simplified Chinese.
    virtual int GetSystemLanguage() { return 0; }
    virtual void ShowToast(const std::string& text) {}

    virtual bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) { return false; }
    // Shows the buttons only while the feature is on, and makes them trigger it.
    virtual void BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons,
                                 const Values& args) {}

    virtual void HideBanner() {}
    virtual void SetAdsGameName(const std::string& name) {}

    // Parts of a game that the store delivers separately. The path is empty until the part has arrived.
    virtual std::string GetGoogleAssetPath(const std::string& gameName) { return {}; }
    virtual void DownloadGoogleAsset(const std::string& gameName) {}

    // Reports.
    virtual void ReportGMLogOpen() {}
    virtual void Reportclient_error(int code, const std::string& text) {}
    virtual void ReportSaveUserData(const std::string& userId) {}
    virtual void ReportLoginUserIDChange(const std::string& oldId, const std::string& newId) {}

    // The login. Data is saved only for account types above 9.
    virtual bool IsLogining() { return false; }
    virtual int AccountType() { return 10; }
    virtual bool IsUseServer() { return false; }

    // The host's player for short sounds. PlayEffect returns the sound's id, or 0 if it doesn't play.
    virtual void PreloadEffect(const std::string& paths) {}
    virtual int PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) { return 0; }
    virtual void StopEffect(int soundId) {}
    virtual void SetEffectsVolume(float volume) {}
    virtual void EndEffects() {}
};

HostServices& Host();
// Null removes the host. The caller keeps ownership.
void SetHost(HostServices* host);

}

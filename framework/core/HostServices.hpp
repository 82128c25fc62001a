#pragma once
#include "framework/core/GameFramework.hpp"

namespace engine {
class Button;
}

namespace GameFramework {

// The features that the host application can switch.
enum class SDKOpenFunction {
    InstallVersion,
    FirstStartVer,
    IsWifi,
    isRootSystem,
    ShowMoreGameStatic,
    AdsVideo,
    DesignMode,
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

// All that the framework asks of the bridge to the phone's host application. The bridge implements it and sets itself
// with SetHost; without one every call answers what stands here.
class HostServices {
public:
    virtual ~HostServices() = default;

    // A game starts and ends.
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
    // The test group that the host application placed the player in, and whether this is a fresh install.
    virtual int GetAppChannelId() { return 0; }
    virtual void SetAppChannelId(int channelId) {}
    virtual bool IsInstallVersion() { return false; }
    // A value of the online service; empty when it has none of this name.
    virtual std::string GetOnlineConfigParams(const std::string& key) { return {}; }
    // The server's time in its own zone, as TimeHelper counts milliseconds; 0 when there is none.
    virtual std::int64_t GetServerTimeByServerTimeZone() { return 0; }
    virtual void ShowExitDialog() {}
    virtual int GetDaysByFirstLaunch() { return 0; }
    // A code of the host's own list of languages.
    virtual int GetLocaleLanguageCode() { return 0; }
    // 1 in regions that write simplified Chinese.
    virtual int GetSystemLanguage() { return 0; }
    virtual void ShowToast(const std::string& text) {}

    virtual bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) { return false; }
    // Shows or hides the buttons by the state of the feature and lets them trigger it.
    virtual void BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons,
                                 const Values& args) {}

    virtual void HideBanner() {}
    virtual void SetAdsGameName(const std::string& name) {}

    // Parts of a game that the store delivers on their own. The path is empty until the part has arrived.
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

    // The host's player for short sounds. PlayEffect answers the sound's id, 0 when it does not play.
    virtual void PreloadEffect(const std::string& paths) {}
    virtual int PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) { return 0; }
    virtual void StopEffect(int soundId) {}
    virtual void SetEffectsVolume(float volume) {}
    virtual void EndEffects() {}
};

HostServices& Host();
// Null removes it. The caller keeps it alive.
void SetHost(HostServices* host);

}

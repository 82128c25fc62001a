#pragma once
#include "framework/core/HostServices.hpp"

namespace GameFramework {

// Answers what the framework asks of the phone, through the bridge's managers.
class SdkServices : public HostServices {
public:
    // Call it when the program starts, before anything of the framework runs.
    static void Connect();

    void InitSDK() override;
    void EngineGameStart() override;
    void SetGameId(int gameId) override;
    void StartReruRiza() override;
    void CloseIapProcedure() override;
    void ShowUpdateDalogStatic() override;
    void TriggerPermissionRequest(int homeScreenCount, float gameSeconds) override;
    void ResetPermissions() override;

    bool IsDebugVer() override;
    bool IsSupportLogStatic() override;
    bool IsGameHomeEngine() override;
    int GetAppChannelId() override;
    void SetAppChannelId(int channelId) override;
    bool IsInstallVersion() override;
    std::string GetOnlineConfigParams(const std::string& key) override;
    std::int64_t GetServerTimeByServerTimeZone() override;
    void ShowExitDialog() override;
    int GetDaysByFirstLaunch() override;
    int GetLocaleLanguageCode() override;
    int GetSystemLanguage() override;
    void ShowToast(const std::string& text) override;

    bool GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) override;
    void BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons,
                         const Values& args) override;
    void HideBanner() override;
    void SetAdsGameName(const std::string& name) override;
    std::string GetGoogleAssetPath(const std::string& gameName) override;
    void DownloadGoogleAsset(const std::string& gameName) override;

    void ReportGMLogOpen() override;
    void Reportclient_error(int code, const std::string& text) override;
    void ReportSaveUserData(const std::string& userId) override;
    void ReportLoginUserIDChange(const std::string& oldId, const std::string& newId) override;

    bool IsLogining() override;
    int AccountType() override;
    bool IsUseServer() override;

    void PreloadEffect(const std::string& paths) override;
    int PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) override;
    void StopEffect(int soundId) override;
    void SetEffectsVolume(float volume) override;
    void EndEffects() override;
};

}

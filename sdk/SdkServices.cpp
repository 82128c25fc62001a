#include "sdk/SdkServices.hpp"
#include "sdk/Managers.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/permissions/PermissionMgr.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace GameFramework {

void SdkServices::Connect() {
    static SdkServices services;
    SetHost(&services);
}

void SdkServices::InitSDK() { KZQSDKManager::InitSDK(); }
void SdkServices::EngineGameStart() { Tools().ZorbGameStart_Override(); }
void SdkServices::SetGameId(int gameId) { Info().SetGameId(gameId); }
void SdkServices::StartReruRiza() { ReportManager::Instance()->StartReruRiza(); }
void SdkServices::CloseIapProcedure() { IapManager::Instance()->CloseIapProcedure(); }
void SdkServices::ShowUpdateDalogStatic() { User().ShowUpdateDalogStatic(); }
void SdkServices::TriggerPermissionRequest(int homeScreenCount, float gameSeconds) {
    PermissionMgr::TriggerPermissionRequest(homeScreenCount, gameSeconds);
}
void SdkServices::ResetPermissions() { PermissionMgr::ResetPermissions(); }

bool SdkServices::IsDebugVer() { return Tools().IsDebugVer; }
bool SdkServices::IsSupportLogStatic() { return Tools().IsSupportLogStatic(); }
bool SdkServices::IsGameHomeEngine() { return Tools().IsGameHomeOwnEngine(); }
int SdkServices::GetAppChannelId() { return Info().GetAppChannelId(); }
void SdkServices::SetAppChannelId(int channelId) { Info().SetAppChannelId(channelId); }
bool SdkServices::IsInstallVersion() { return Info().IsInstallVersion(); }
std::string SdkServices::GetOnlineConfigParams(const std::string& key) { return Info().GetOnlineConfigParams(key); }
std::int64_t SdkServices::GetServerTimeByServerTimeZone() { return Tools().GetServerTimeByServerTimeZone(); }
void SdkServices::ShowExitDialog() { Tools().ShowExitDialog(); }
int SdkServices::GetDaysByFirstLaunch() { return Tools().GetDaysByFirstLaunch(); }
int SdkServices::GetLocaleLanguageCode() { return Info().GetLocaleLanguageCode(); }
int SdkServices::GetSystemLanguage() { return Info().GetSystemLanguage(); }
void SdkServices::ShowToast(const std::string& text) { Tools().ShowToast(text); }

bool SdkServices::GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) {
    return KZQSDKManager::Instance()->GetSDKOpenFunctionState(function, refresh);
}
void SdkServices::BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons, const Values&) {
    KZQSDKManager::Instance()->BindFunctionBtn(function, buttons);
}
void SdkServices::HideBanner() { AdsManager::Instance()->HideBanner(); }
void SdkServices::SetAdsGameName(const std::string& name) { AdsManager::Instance()->GameName = name; }
std::string SdkServices::GetGoogleAssetPath(const std::string& gameName) {
    return Tools().GetGoogleAssetPath(gameName);
}
void SdkServices::DownloadGoogleAsset(const std::string& gameName) { Tools().DownloadGoogleAsset(gameName); }

void SdkServices::ReportGMLogOpen() { ReportManager::Instance()->ReportGMLogOpen(); }
void SdkServices::Reportclient_error(int code, const std::string& text) {
    ReportManager::Instance()->Reportclient_error(code, text);
}
void SdkServices::ReportSaveUserData(const std::string& userId) {
    ReportManager::Instance()->ReportSaveUserData(userId);
}
void SdkServices::ReportLoginUserIDChange(const std::string& oldId, const std::string& newId) {
    ReportManager::Instance()->ReportLoginUserIDChange(oldId, newId);
}

bool SdkServices::IsLogining() { return User().LoginProcedure && User().LoginProcedure->IsLogining(); }
int SdkServices::AccountType() { return static_cast<int>(ILoginProcedure::accountType); }
bool SdkServices::IsUseServer() { return AppUserManager::IsUseServer(); }

void SdkServices::PreloadEffect(const std::string& paths) { Tools().PreloadEffect(paths); }
int SdkServices::PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) {
    return Tools().PlayEffect(path, isLoop, pitch, pan, gain);
}
void SdkServices::StopEffect(int soundId) { Tools().StopEffect(soundId); }
void SdkServices::SetEffectsVolume(float volume) { Tools().SetEffectsVolume(volume); }
void SdkServices::EndEffects() { Tools().End(); }

}

#include "sdk/SdkServices.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace GameFramework {
namespace {

constexpr const HostClass& Game = AndroidClass::GameActHelper;

}

void SdkServices::Connect() {
    static SdkServices services;
    SetHost(&services);
}

void SdkServices::InitSDK() { KZQSDKManager::InitSDK(); }
void SdkServices::EngineGameStart() { Game.CallStatic("zorbGameStart"); }
void SdkServices::SetGameId(int gameId) { Game.CallStatic("setGameId", gameId); }
void SdkServices::StartReruRiza() { ReportManager::Instance()->StartReruRiza(); }
void SdkServices::CloseIapProcedure() { IapManager::Instance()->CloseIapProcedure(); }
void SdkServices::ShowUpdateDalogStatic() { Game.CallStatic("showUpdateDalogStatic"); }

bool SdkServices::IsDebugVer() { return Game.CallStatic<bool>("isDebugVersion"); }
bool SdkServices::IsSupportLogStatic() { return Game.CallStatic<bool>("isSupportLogStatic"); }
bool SdkServices::IsGameHomeEngine() { return Game.CallStatic<int>("getGameHomePageEngineStatic") == 1; }
int SdkServices::GetDaysByFirstLaunch() { return Game.CallStatic<int>("getDaysByFirstLaunch"); }
int SdkServices::GetLocaleLanguageCode() { return Game.CallStatic<int>("getLocaleLanguageCode"); }
int SdkServices::GetSystemLanguage() { return Game.CallStatic<int>("getSystemLanguage"); }
void SdkServices::ShowToast(const std::string& text) { Game.CallStatic("showToast", text); }

bool SdkServices::GetSDKOpenFunctionState(SDKOpenFunction function, bool refresh) {
    return KZQSDKManager::Instance()->GetSDKOpenFunctionState(function, refresh);
}
void SdkServices::BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons, const Values&) {
    KZQSDKManager::Instance()->BindFunctionBtn(function, buttons);
}
void SdkServices::HideBanner() { AdsManager::Instance()->HideBanner(); }
void SdkServices::SetAdsGameName(const std::string& name) { AdsManager::Instance()->GameName = name; }
std::string SdkServices::GetGoogleAssetPath(const std::string& gameName) {
    return Game.CallStatic<std::string>("getGoogleAssetPath", gameName);
}
void SdkServices::DownloadGoogleAsset(const std::string& gameName) { Game.CallStatic("downloadGoogleAsset", gameName); }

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

void SdkServices::PreloadEffect(const std::string& paths) { Game.CallStatic("preloadEffect", paths); }
int SdkServices::PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) {
    return Game.CallStatic<int>("playEffect", path, isLoop, pitch, pan, gain);
}
void SdkServices::StopEffect(int soundId) { Game.CallStatic("stopEffect", soundId); }
void SdkServices::SetEffectsVolume(float volume) { Game.CallStatic("setEffectsVolume", volume); }
void SdkServices::EndEffects() { Game.CallStatic("end"); }

}

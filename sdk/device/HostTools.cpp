// The host's own operations for the device.
#include "engine/data/Preferences.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/HostShortcuts.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <cmath>
#include <limits>

namespace GameFramework {

// ---- Notices

void SDKToolManager::ShowToast(const std::string& msg) { Game.CallLogged(SDK, "showToast", "msg[{0}]", msg); }
void SDKToolManager::ShowExitDialog() { Ask("showExitDialog"); }
void SDKToolManager::VibrateStatic_Override(std::int64_t milliseconds, int shakeLevel) {
    if (GlobalData::Vibration != 0)
        Game.CallLogged(SDK, "vibrateStatic", "milliseconds[{0}]shakeLevel[{1}]", milliseconds, shakeLevel);
}

// ---- Clipboard, links, other applications

void SDKToolManager::CopyMsgToClipboard(const std::string& msg) {
    Game.CallStatic("copyMsgToClipboard", msg);
    if (HostAnswers()) CLog::Log(SDK, "调用安卓copyMsgToClipboard: msg[" + PersonalText(msg) + "]");
}
std::string SDKToolManager::GetClipboardMsg() {
    std::string text = Game.CallStatic<std::string>("getClipboardMsg");
    if (HostAnswers()) CLog::Log(SDK, "调用安卓getClipboardMsg::  返回值为：[" + PersonalText(text) + "]");
    return text;
}
void SDKToolManager::Copy2SystemDCIM(const std::string& copyFile) {
    Game.CallLogged(SDK, "copy2SystemDCIM", "copyFile[{0}]", copyFile);
}
void SDKToolManager::OpenUrl(const std::string& url) { Game.CallLogged(SDK, "openUrl", "url[{0}]", url); }
void SDKToolManager::GotoAppStore(const std::string& packageName) {
    Game.CallLogged(SDK, "gotoAppStore", "packageName[{0}]", packageName);
}
void SDKToolManager::OpenApp(int id) { Game.CallLogged(SDK, "openApp", "id[{0}]", id); }
bool SDKToolManager::IsAppInstalled(int id) { return Game.CallLogged<bool>(SDK, "isAppInstalled", "id[{0}]", id); }
bool SDKToolManager::CheckCanOpenAppStatic(const std::string& packageName, const std::string& appleUrl) {
    return Game.CallLogged<bool>(SDK, "checkCanOpenAppStatic", "packageName[{0}]appleUrl[{1}]", packageName, appleUrl);
}
bool SDKToolManager::OpenJumpAppActionStatic(const std::string& packageName, const std::string& appleUrl) {
    return Game.CallLogged<bool>(SDK, "openJumpAppActionStatic", "packageName[{0}]appleUrl[{1}]", packageName,
                                 appleUrl);
}

// ---- Network and legal pages

std::string SDKToolManager::GetNetworkTypeStatic() { return Ask<std::string>("getNetworkTypeStatic"); }
int SDKToolManager::GetNetworkingStateStatic() { return Ask<int>("getNetworkingStateStatic"); }

bool SDKToolManager::IsShowPolicy() { return Ask<bool>("isShowPolicy"); }
void SDKToolManager::GotoPrivacyPolicyStatic() { Ask("gotoPrivacyPolicyStatic"); }
void SDKToolManager::GotoTermsServiceStatic() { Ask("gotoTermsServiceStatic"); }
bool SDKToolManager::IsShowRealNameRegistration() { return Ask<bool>("isShowRealNameRegistration"); }
bool SDKToolManager::IsShowContactInformation() { return Ask<bool>("isShowContactInformation"); }
int SDKToolManager::GetGameBanHaoType() { return Ask<int>("getGameBanHaoType"); }
void SDKToolManager::ShowGameBanHao() { Ask("showGameBanHao"); }
std::string SDKToolManager::GetShiLingTiShiStatic() { return Ask<std::string>("getShiLingTiShiStatic"); }
int SDKToolManager::GetAppInfoPageVersion() { return Ask<int>("getAppInfoPageVersion"); }

// ---- The application

int SDKToolManager::GetDurationTimeStatic() { return Ask<int>("getDurationTimeStatic"); }
int SDKToolManager::GetDaysByFirstLaunch() { return Ask<int>("getDaysByFirstLaunch"); }
std::string SDKToolManager::GetPreviousVersion() { return Ask<std::string>("getPreviousVersion"); }
bool SDKToolManager::OnlineResStatic() { return Ask<bool>("onlineResStatic"); }
void SDKToolManager::SetAppDebugStatic(int debug) { Base.CallLogged(SDK, "setAppDebugStatic", "debug[{0}]", debug); }
int SDKToolManager::GetAppDebugStatic(int debugLevel) {
    return Base.CallLogged<int>(SDK, "getAppDebugStatic", "debugLevel[{0}]", debugLevel);
}
bool SDKToolManager::IsSupportLogStatic() { return Ask<bool>("isSupportLogStatic"); }
bool SDKToolManager::IsAutoTestStatic() { return Ask<bool>("isAutoTestStatic"); }
void SDKToolManager::SetUserProperty(const std::string& jsonString, bool isSaveToLocal) {
    Game.CallLogged(SDK, "setUserProperty", "jsonString[{0}]isSaveToLocal[{1}]", jsonString, isSaveToLocal);
}
void SDKToolManager::SetForbiddenBackPressStatic(bool forbidden) {
    Game.CallLogged(SDK, "setForbiddenBackPressStatic", "forbidden[{0}]", forbidden);
}
int SDKToolManager::GetKeyboardHeightStatic() { return Ask<int>("getKeyboardHeightStatic"); }
void SDKToolManager::ZorbGameStart_Override() { Ask("zorbGameStart"); }

// ---- Short sounds. They start and stop too often to be logged.

void SDKToolManager::PreloadEffect(const std::string& path) {
    Game.CallLogged(SDK, "preloadEffect", "path[{0}]", path);
}
int SDKToolManager::PlayEffect(const std::string& path, bool isLoop) {
    return Game.CallStatic<int>("playEffect", path, isLoop);
}
int SDKToolManager::PlayEffect(const std::string& path, bool isLoop, float pitch, float pan, float gain) {
    return Game.CallStatic<int>("playEffect", path, isLoop, pitch, pan, gain);
}
void SDKToolManager::PauseEffect(int soundId) { Game.CallLogged(SDK, "pauseEffect", "soundId[{0}]", soundId); }
void SDKToolManager::ResumeEffect(int soundId) { Game.CallLogged(SDK, "resumeEffect", "soundId[{0}]", soundId); }
void SDKToolManager::StopEffect(int soundId) { Game.CallStatic("stopEffect", soundId); }
float SDKToolManager::GetEffectsVolume() {
    float volume = Ask<float>("getEffectsVolume");
    CLog::Log(SDK, Format("调用代理层getEffectsVolume: 结果为:[{0}]", volume));
    return volume;
}
void SDKToolManager::SetEffectsVolume(float volume) { Game.CallLogged(SDK, "setEffectsVolume", "volume[{0}]", volume); }
void SDKToolManager::UnloadEffect(const std::string& path) { Game.CallLogged(SDK, "unloadEffect", "path[{0}]", path); }
void SDKToolManager::PauseAllEffects() { Ask("pauseAllEffects"); }
void SDKToolManager::ResumeAllEffects() { Ask("resumeAllEffects"); }
void SDKToolManager::StopAllEffects() { Ask("stopAllEffects"); }
void SDKToolManager::SetAudioFocus(bool isAudioFocus) {
    Game.CallLogged(SDK, "setAudioFocus", "isAudioFocus[{0}]", isAudioFocus);
}
void SDKToolManager::End() { Ask("end"); }

// ---- QR codes, players' texts, camera and files

std::string SDKToolManager::CreateQRcodeSyncStatic(const std::string& content, int widthPix, int heightPix,
                                                   int padding) {
    return Game.CallLogged<std::string>(SDK, "createQRcodeSyncStatic",
                                        "content[{0}]widthPix[{1}]heightPix[{2}]padding[{3}]", content, widthPix,
                                        heightPix, padding);
}
void SDKToolManager::createQRcodeAsyncStatic_Override(const std::string& content, int widthPix, int heightPix,
                                                      int padding, TextCallback callback) {
    qrCodeCallback_ = std::move(callback);
    Game.CallLogged(SDK, "createQRcodeAsyncStatic", "content[{0}]widthPix[{1}]heightPix[{2}]padding[{3}]", content,
                    widthPix, heightPix, padding);
}
std::string SDKToolManager::CheckSensitiveWord_M(const std::string& content) {
    return Game.CallLogged<std::string>(SDK, "checkSensitiveWord", "content[{0}]", content);
}
void SDKToolManager::CheckSensitiveWordByUrlStatic_M(const std::string& content, TextCallback callBack) {
    sensitiveWordCallback_ = std::move(callBack);
    Game.CallLogged(SDK, "checkSensitiveWordByUrlStatic", "value[{0}]", content);
}
int SDKToolManager::GetPhotoCameraAuthorizationStateStatic(int ptype) {
    return Game.CallLogged<int>(SDK, "getPhotoCameraAuthorizationStateStatic", "ptype[{0}]", ptype);
}
void SDKToolManager::ShowPhotoCameraAuthorizationStatic_Override(int type, Callback<void(int, int)> result) {
    photoCameraCallback_ = std::move(result);
    Game.CallLogged(SDK, "showPhotoCameraAuthorizationStatic", "ptype[{0}]", type);
}
void SDKToolManager::FileSelector(const std::string& fileFormat, TextCallback callBack) {
    fileSelectorCallback_ = std::move(callBack);
    Game.CallLogged(SDK, "fileSelectorStatic", "fileFormat[{0}]", fileFormat);
}

// ---- Notifications

void SDKToolManager::CreateNotify(const NotifyData& notifyData) {
    Game.CallLogged(SDK, "gameShowDelayNotify", "jsonStr[{0}]", ToJson(notifyData));
}
void SDKToolManager::ClearNotify(const std::string& notifyId) {
    Game.CallLogged(SDK, "gameClearLocalNotify", "notifyId[{0}]", notifyId);
}
bool SDKToolManager::GameGetNotificationOpenState() { return Ask<bool>("gameGetNotificationOpenState"); }
NotifyParams SDKToolManager::GetNotifyParams() {
    Json intent = Util::DataParse(Ask<std::string>("getGlobeIntent"));
    return {intent["CM_TYPE"].ToText(), intent["CM_ACTION"].ToText(), intent["CM_DATAFIELD"].ToText()};
}

// ---- The server's time

namespace {

// How many quarter-hours the server's clock is ahead of the phone's UTC; the phone's date may be wrong, too.
constexpr const char* ServerZone = "ServerUtcZone";
constexpr int Unknown = std::numeric_limits<int>::min();
constexpr std::int64_t Quarter = 15 * 60'000;

// Older versions stored it relative to the phone's own time zone.
int OldServerZone() {
    const int ahead = ThePreferences().GetInt("ServerZone", Unknown);
    return ahead == Unknown ? Unknown : ahead + static_cast<int>(LocalZone() / Quarter);
}

}

// At each start, the host doesn't know the server's time until the server answers. Until then it is worked out from the
// phone's clock: otherwise the day would change twice at each start, and bring its rewards again.
std::int64_t SDKToolManager::GetServerTimeByServerTimeZone() {
    const std::int64_t phone = TimeHelper::ToTimestampLong(LocalNow()) - LocalZone();
    const int known = ThePreferences().GetInt(ServerZone, Unknown);
    const auto time = Game.CallStatic<std::int64_t>("getServerTimeByServerTimeZoneStatic");
    if (time == 0) {
        const int last = known == Unknown ? OldServerZone() : known;
        return last == Unknown ? 0 : phone + last * Quarter;
    }
    const std::int64_t server = time - ServerTimeDifference;
    const int ahead = static_cast<int>(std::lround(static_cast<double>(server - phone) / Quarter));
    if (server > 0 && ahead != known) ThePreferences().Set(ServerZone, ahead);
    return server;
}
std::int64_t SDKToolManager::GetServerTimeStaticZeroZone() { return Ask<std::int64_t>("getServerTimeStatic"); }

// ---- Parts of games, gift codes, game centres

void SDKToolManager::DownloadGoogleAsset(const std::string& moduleName) {
    Game.CallLogged(SDK, "downloadGoogleAsset", "moduleName[{0}]", moduleName);
}
std::string SDKToolManager::GetGoogleAssetPath(const std::string& moduleName) {
    return Game.CallLogged<std::string>(SDK, "getGoogleAssetPath", "moduleName[{0}]", moduleName);
}

void SDKToolManager::RedeemGetAllInfoStatic() { Ask("redeemGetAllInfoStatic"); }
void SDKToolManager::RedeemGetCodeStatic(const std::string& infoId) {
    Game.CallLogged(SDK, "redeemGetCodeStatic", "InfoId[{0}]", infoId);
}
void SDKToolManager::RedeemVerifyCodeStatic(const std::string& cdkCode) {
    Game.CallLogged(SDK, "redeemVerifyCodeStatic", "CdkCode[{0}]", cdkCode);
}
void SDKToolManager::RedeemOffCodeStatic(const std::string& infoId, const std::string& cdkCode) {
    Game.CallLogged(SDK, "redeemOffCodeStatic", "InfoId[{0}]CdkCode[{1}]", infoId, cdkCode);
}

bool SDKToolManager::CanShowOppoGameCenterStatic() {
    bool can = Ask<bool>("canShowOppoGameCenterStatic");
    CLog::Log(SDK, Format("调用代理层canShowOppoGameCenterStatic: 结果为:[{0}]", can));
    return can;
}
void SDKToolManager::OpenOppoGameCenterStatic() { Ask("openOppoGameCenterStatic"); }
void SDKToolManager::ShowUnionGameStatic(int gameType, const std::string& gameName) {
    Game.CallLogged(SDK, "showUnionGameStatic", "gameType[{0}]gameName[{1}]", gameType, gameName);
}
void SDKToolManager::GoUnionGameHomeStatic() { Ask("goUnionGameHomeStatic"); }
int SDKToolManager::GetGameHomePageEngineStatic() { return Ask<int>("getGameHomePageEngineStatic"); }

}

#include "sdk/device/AppInfoManager.hpp"
#include "engine/base/Guarded.hpp"
#include "sdk/HostShortcuts.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameFramework {
namespace {

// The stores, in the order of their kinds. The first one found in the channel's text counts.
constexpr std::array<std::string_view, 6> Stores = {"oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"};

std::string AskId(const std::string& method) {
    std::string id = Game.CallStatic<std::string>(method);
    if (HostAnswers()) CLog::Log(SDK, "调用安卓" + method + "::  返回值为：[" + PersonalText(id) + "]");
    return id;
}

std::string AskIdAndTell(const std::string& method) {
    std::string id = AskId(method);
    CLog::Log(SDK, "调用代理层" + method + ": 结果为:[" + PersonalText(id) + "]");
    return id;
}

}

// ---- The application

std::string AppInfoManager::GetPackageName() { return Ask<std::string>("getPackageName"); }
std::string AppInfoManager::GetVersionName() { return Ask<std::string>("getVersionName"); }
std::string AppInfoManager::GetInstallVersion() { return Ask<std::string>("getInstallVersion"); }
bool AppInfoManager::IsInstallVersion() { return Ask<bool>("isInstallVersion"); }
bool AppInfoManager::IsFirstStartVer() { return Ask<bool>("isFirstStartVer"); }
int AppInfoManager::GetStartNum() { return Ask<int>("getStartNum"); }
std::int64_t AppInfoManager::GetFirstInstallTime() { return Ask<std::int64_t>("getFirstInstallTime"); }
std::int64_t AppInfoManager::GetAppBuildTime() { return Ask<std::int64_t>("getAppBuildTime"); }
std::int64_t AppInfoManager::GetAppLastLaunchTimeStatic() { return Ask<std::int64_t>("getAppLastLaunchTimeStatic"); }
std::string AppInfoManager::GetUmengAppKey() {
    return AndroidClass::UserAppHelper.CallLogged<std::string>(SDK, "getUmengAppKey", "");
}

void AppInfoManager::SetGameId(int gameId) {
    if (gameId < 3000 || gameId > 5000) {
        std::string error = Format("GameID=[{0}]错误", gameId);
        CLog::Error(error);
        SDKToolManager::Instance()->ShowToast(error);
    }
    Game.CallLogged(SDK, "setGameId", "gameId[{0}]", gameId);
}

// ---- The channel

std::string AppInfoManager::GetAppChannel() { return Ask<std::string>("getAppChannel"); }
int AppInfoManager::GetAppChannelId() { return Ask<int>("getAppChannelId"); }
void AppInfoManager::SetAppChannelId(int channelId) {
    Game.CallLogged(SDK, "setAppChannelId", "channelId[{0}]", channelId);
}

std::pair<int, int> AppInfoManager::GetAppChannel_Override() {
    std::string channel = GetAppChannel();
    if (channel.empty()) CLog::Log(SDK, "AppInfo:APPChannel为空");
    for (std::size_t i = 0; i < Stores.size(); ++i)
        if (channel.find(Stores[i]) != channel.npos)
            return {static_cast<int>(i) + 1, GetAppChannelChild(channel, std::string(Stores[i]))};
    return {0, 0};
}

int AppInfoManager::GetAppChannelChild(const std::string& channel, const std::string& key) {
    return ParseInt(Replace(channel, key, "")).value_or(0);
}

ChannelInfo AppInfoManager::GetChannelInfoStatic_Override() {
    if (channelInfo_) return *channelInfo_;
    Json answer = Util::DataParse(Ask<std::string>("getChannelInfoStatic"));
    ChannelInfo info{answer["chnlAzb"].ToText(), answer["chnlAb"].ToText(), answer["chnlFlag"].ToText(),
                     answer["chnlCountry"].ToText()};
    if (answer.IsObject()) channelInfo_ = info;
    return info;
}

// ---- The device

int AppInfoManager::GetScreenWidth() { return Ask<int>("getScreenWidth"); }
int AppInfoManager::GetScreenHeight() { return Ask<int>("getScreenHeight"); }
int AppInfoManager::GetSystemLanguage() { return Ask<int>("getSystemLanguage"); }
int AppInfoManager::GetLocaleLanguageCode() { return Ask<int>("getLocaleLanguageCode"); }
bool AppInfoManager::IsWifi() { return Ask<bool>("isWifi"); }
bool AppInfoManager::IsRootSystem() { return Ask<bool>("isRootSystem"); }
int AppInfoManager::GetSDAvailableSizeStatic() { return Ask<int>("getSDAvailableSizeStatic"); }
std::string AppInfoManager::GetPhoneInfo() { return Ask<std::string>("getPhoneInfo"); }

std::string AppInfoManager::GetDeviceId() { return AskId("getDeviceId"); }
std::string AppInfoManager::GetUUID() { return AskId("getUUID"); }
std::string AppInfoManager::GetLocalMacAddress() { return AskId("getLocalMacAddress"); }
std::string AppInfoManager::GetAndroidId() { return AskIdAndTell("getAndroidId"); }
std::string AppInfoManager::GetIMEI() { return AskIdAndTell("getIMEI"); }
std::string AppInfoManager::GetIMSI() { return AskIdAndTell("getIMSI"); }

std::string AppInfoManager::GetIDFA() {
    CLog::Log(SDK, "调用代理层getIDFA: 结果为:[]");
    return {};
}
int AppInfoManager::GetATTrackStateStatic() {
    CLog::Log(SDK, "调用代理层getATTrackStateStatic: 结果为:[0]");
    return 0;
}
void AppInfoManager::ShowAllowedUserATTrackStatic() { CLog::Log(SDK, "调用代理层showAllowedUserATTrackStatic:"); }

// ---- The country

std::string AppInfoManager::GetOsCountryCode() { return Ask<std::string>("getOsCountryCode"); }
int AppInfoManager::GetPublishCountryCode() { return Ask<int>("getPublishCountryCode"); }
int AppInfoManager::GetLocaleCountryCode() { return Ask<int>("getLocaleCountryCode"); }
int AppInfoManager::GetDeviceLocalStatic() { return Ask<int>("getDeviceLocalStatic"); }

void AppInfoManager::GetOnlineOsCountryCode_Override(Callback<void(const std::string&)> callback) {
    wantCountry_.push_back(std::move(callback));
    Ask("getOnlineOsCountryCode");
}

void AppInfoManager::OnlineIsoCountryCodeCallback(std::string text) {
    CLog::Log(SDK, "AppInfo:收到设备地区回调：" + text);
    std::string country = Util::DataParse(text)["result"].ToText();
    if (country.empty()) {
        CLog::Log(SDK, "AppInfo:通过在线参数获取的设备地区为null，调用本地的：");
        country = GetOsCountryCode();
    }
    for (const auto& callback : std::exchange(wantCountry_, {}))
        Guarded("Who asked for the country", [&] { callback(country); });
}

// ---- Online values and the host's screens

std::string AppInfoManager::GetOnlineConfigParams(const std::string& param) {
    return Base.CallLogged<std::string>(SDK, "getOnlineConfigParams", "param[{0}]", param);
}
std::string AppInfoManager::GetOnlineConfigParamsByAppVer(const std::string& param) {
    return Base.CallLogged<std::string>(SDK, "getOnlineConfigParamsByAppVer", "param[{0}]", param);
}
std::string AppInfoManager::GetAllOnlineConfigParamsStatic() {
    return Ask<std::string>("getAllOnlineConfigParamsStatic");
}
int AppInfoManager::GetDesignModeStatic() { return Ask<int>("getDesignModeStatic"); }
bool AppInfoManager::ShowMoreGameStatic() { return Ask<bool>("showMoreGameStatic"); }
bool AppInfoManager::ShowPrivacyRecallStatic() { return Ask<bool>("showPrivacyRecallStatic"); }

void AppInfoManager::ShowPreferences() { Ask("showPreferences"); }
void AppInfoManager::JumpToAppSetting() { Ask("jumpToAppSetting"); }
void AppInfoManager::JumpToPermissionSettingStatic() { Ask("jumpToPermissionSettingStatic"); }
void AppInfoManager::OpenPrivacyRecallActStatic() { Ask("openPrivacyRecallActStatic"); }

}

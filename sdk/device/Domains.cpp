// Which domains the game uses, and who may open the developers' tools.
#include "engine/base/Log.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/HostShortcuts.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace GameFramework {
namespace {

std::string OnlineValue(const char* key) { return AppInfoManager::Instance()->GetOnlineConfigParams_Override(key); }

const char* TeamFolder(TeamType team) {
    switch (team) {
    case TeamType::Team4: return "morvela";
    case TeamType::Team5: return "app-qo";
    default: return "app-3";
    }
}

}

// ---- Domains

// A release that is switched to test domains shows a warning and reports it, but still uses them.
void SDKToolManager::InitConfig() {
    std::string mode = OnlineValue("NetDType");
    isActiveD_ = !mode.empty() && mode != "1";
    if (!isActiveD_) return;
    if (!IsDebugVer) {
        ShowToast("错误!，非法的域名获取模式");
        ReportManager::Instance()->ReportGetDType();
    }
    CLog::Log(SDK, "准备加载域名配置");
    GameFrameWorkMono::LoadDomainTable();
}

std::string SDKToolManager::GetGameBizDomainStatic_Override(const std::string& gamename, DType dType,
                                                            const std::string& businessName) {
    if (dType == DType::RD)
        return Game.CallLogged<std::string>(SDK, "getGameBizDomainStatic", "gamename[{0}]businessName[{1}]", gamename,
                                            businessName);
    if (isActiveD_) return GameFrameWorkMono::Instance()->GetDomainValue(gamename, dType, businessName);
    CLog::Log(SDK, "要获取测试域名，请打开[NetDType]在线参数");
    return {};
}

std::string SDKToolManager::GetGameBizIpStatic(const std::string& gamename, const std::string& businessName) {
    return Game.CallLogged<std::string>(SDK, "getGameBizIpStatic", "gamename[{0}]businessName[{1}]", gamename,
                                        businessName);
}

std::string SDKToolManager::GetGameCDNDomainStatic_Override(CdnType cdnType) {
    constexpr int SplitCountry = 100; // the host's code for the country that has its own domains
    std::string key = "cdn-xjp";
    if (AppInfoManager::Instance()->GetLocaleCountryCode() == SplitCountry) {
        if (cdnType != CdnType::Old && cdnType != CdnType::New) return {};
        key = cdnType == CdnType::Old ? "lumivarapposs" : "cdn-hz";
    }
    return Game.CallLogged<std::string>(SDK, "getGameCDNDomainStatic", "key[{0}]", key);
}

std::string SDKToolManager::GetGameNewCDNDomainByTeam(TeamType teamType) {
    std::string path =
        Join(std::vector<std::string>{GetGameCDNDomainStatic_Override(CdnType::New), TeamFolder(teamType),
                                      GlobalData::IsReleaseVersion() ? "Release" : "Test", AppSetting::ReruRizaName(),
                                      AppSetting::PlatformName()},
             "/");
    CLog::Log(SDK, "获取的CDN地址：" + path);
    return path;
}

// ---- The developers' tools

Result<bool> SDKToolManager::IsCanShowGM() {
    Result<bool> answer;
    if (IsDebugVer)
        answer.Complete(true);
    else
        StartRoutine(AskGate(answer));
    return answer;
}

Routine SDKToolManager::AskGate(Result<bool> answer) {
    IsIntranet();
    co_await Await();
    bool isIntranet = intranetResult_;
    std::string value = OnlineValue("gm_tool_param");
    if (value.empty()) {
        answer.Complete(isIntranet);
        co_return;
    }
    int number = ParseInt(value).value_or(0);
    engine::Log(Format("GM在线参数值为{0}", number));
    if (number == 1) ShowToast("警告！，GM在线参数为1");
    answer.Complete(number == 1);
}

void SDKToolManager::IsIntranet() {
    intranetResult_ = isIntranetCheckOver_ = false;
    CheckTestModeStatic();
}

void SDKToolManager::CheckTestModeStatic() { Game.CallLogged(SDK, "checkTestModeStatic", ""); }

Routine SDKToolManager::Await() {
    co_await Until([this] { return isIntranetCheckOver_; });
}

void SDKToolManager::checkTestModeCallback(std::string text) {
    engine::Log("获取内网情况：" + text);
    if (Util::DataParse(text)["code"].ToInt() == 1) {
        intranetResult_ = true;
        CLog::SetIsShowLog(true);
        if (GlobalData::IsReleaseVersion()) {
            ShowToast("警告：正式包开启GM模块");
            ReportManager::Instance()->ReportGMLogOpen();
        }
    }
    isIntranetCheckOver_ = true;
}

}

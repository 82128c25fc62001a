#include "sdk/device/SDKToolManager.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/Util.hpp"

namespace GameFramework {

using LogTAG::SDK;

void SDKToolManager::OnCreated() {
    IsDebugVer = AndroidClass::GameActHelper.CallLogged<bool>(SDK, "isDebugVersion", "") || AppSetting::IsIgnoreSDK;
}

void SDKToolManager::OnStarted() {
    if (!AppSetting::IsVersionPackage && IsDebugVer) ShowToast("请注意，这个包是测试包！！！！");
    InitConfig();
}

void SDKToolManager::CheckAllowedUserNotification() {
    CLog::Log(SDK, "检查APP是否拥有消息权限结果=", IsAllowedUserNotificationStatic());
    CLog::Log(SDK, "请求开启通知权限");
    ShowAllowedUserNotificationStatic();
}

// ---- The host's answers. Callbacks are called as copies: they may make a new request, which replaces them.

void SDKToolManager::createQRcodeCallback(std::string path) { TextCallback{qrCodeCallback_}(path); }

void SDKToolManager::checkSensitiveWordCallback(std::string text) {
    CLog::Log(SDK, "敏感词：" + text);
    TextCallback{sensitiveWordCallback_}(Util::DataParse(text)["word"].ToText());
}

void SDKToolManager::showPhotoCameraAuthorizationCallback(std::string text) {
    Json answer = Util::DataParse(text);
    const Json &type = answer["type"], &result = answer["result"];
    engine::Log("解析相机/相册权限申请回调：videoFlag[" + type.ToText() + "] result[" + result.ToText() + "] ");
    Callback<void(int, int)>{photoCameraCallback_}(type.ToInt(), result.ToInt());
}

void SDKToolManager::serverFileSelectorCallBack(std::string text) {
    CLog::Log(SDK, "serverFileSelectorCallBack：" + text);
    TextCallback{fileSelectorCallback_}(Util::DataParse(text)["path"].ToText());
}

void SDKToolManager::redeemGetAllInfoCallback(std::string text) {
    CLog::Log(SDK, "CDK活动相关信息回调：" + text);
    Json answer = Util::DataParse(text);
    int code = answer["code"].ToInt();
    if (code != 1) return CDKActivityInfo(code, std::nullopt);
    std::string list = answer["msg"].ToText();
    if (!Util::DataParses(list)) return engine::Log("解析CDK活动信息错误=====" + text);
    CDKActivityInfo(code, FromJson<std::vector<CDKActivity>>(list));
}

void SDKToolManager::redeemGetCodeCallback(std::string text) {
    CLog::Log(SDK, "生成CDK回调：" + text);
    Json answer = Util::DataParse(text);
    GenerateCdk(answer["code"].ToInt(), answer["msg"].ToText());
}

void SDKToolManager::redeemVerifyCodeCallback(std::string text) {
    CLog::Log(SDK, "校验CDK回调：" + text);
    Json answer = Util::DataParse(text);
    int code = answer["code"].ToInt();
    if (code != 1) return VerifyCdk(code, std::nullopt);
    VerifyCdk(code, FromJson<CDKInfo>(answer["msg"].ToText()).value_or(CDKInfo()));
}

void SDKToolManager::redeemOffCodeCallback(std::string text) {
    CLog::Log(SDK, "核销CDK回调：" + text);
    Json answer = Util::DataParse(text);
    OffCodeCdk(answer["code"].ToInt(), answer["msg"].ToText());
}

}

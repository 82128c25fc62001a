#include "sdk/reports/EventReports.hpp"
#include "sdk/HostCalls.hpp"

namespace GameFramework {

void EventReports::Send(const char* method, const char* shown, std::string_view key, const std::string& json) {
    CLog::LogTagReport("上报：" + std::string(shown) + ":key[<b>" + std::string(key) + "</b>]--JsonProperties[" +
                       WithoutSecrets(json) + "]");
    AndroidClass::BaseActivityHelper.CallStatic(method, key, json);
}

void EventReports::SendAttribution(std::string_view key, const std::string& json, bool marked) {
    std::string name(key);
    if (!marked) CLog::LogByColor(LogTAG::GameTAG1, "00FFFF", "AF归因上报[" + name + "],att属性设置错误");
    CLog::LogTagReport("AF归因上报：key[" + name + "]--JsonProperties[" + WithoutSecrets(json) + "]");
    AndroidClass::BaseActivityHelper.CallStatic("onNewEvent", key, json);
}

}

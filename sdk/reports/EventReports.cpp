#include "sdk/reports/EventReports.hpp"
#include "engine/base/Guarded.hpp"
#include "sdk/HostCalls.hpp"

namespace GameFramework {
namespace {

constexpr const HostClass& Analyst = AndroidClass::BaseActivityHelper;

}

void EventReports::OnNewEvent(const std::string& eventId) { Analyst.CallStatic("onNewEvent", eventId); }
void EventReports::OnNewEvent(const std::string& eventId, const std::string& jsonProperties) {
    Analyst.CallStatic("onNewEvent", eventId, jsonProperties);
}
void EventReports::OnNewEventOnlyOnce(const std::string& eventId) { Analyst.CallStatic("onNewEventOnlyOnce", eventId); }
void EventReports::OnNewEventOnlyOnce(const std::string& eventId, const std::string& jsonProperties) {
    Analyst.CallStatic("onNewEventOnlyOnce", eventId, jsonProperties);
}

void EventReports::Send(bool onlyOnce, const std::string& key, const std::string& json) {
    CLog::LogTagReport(std::string("上报：") + (onlyOnce ? "OnNewEventOnlyOnce" : "OnNewEvent") + ":key[<b>" + key +
                       "</b>]--JsonProperties[" + WithoutSecrets(json) + "]");
    // An error in the host must not stop what is being reported.
    Guarded(key, [&] { onlyOnce ? OnNewEventOnlyOnce(key, json) : OnNewEvent(key, json); });
}

void EventReports::SendAttribution(const std::string& key, const std::string& json, bool marked) {
    if (!marked) CLog::LogByColor(LogTAG::GameTAG1, "00FFFF", "AF归因上报[" + key + "],att属性设置错误");
    CLog::LogTagReport("AF归因上报：key[" + key + "]--JsonProperties[" + WithoutSecrets(json) + "]");
    OnNewEvent(key, json);
}

}

#pragma once
#include "sdk/reports/ReportManager.hpp"

namespace CommonGameModule::Achievement {

// An analytics event about the achievements. It is valid until the next event of its class.
template<class Event>
Event& NewEvent(const std::string& subject = {}) {
    Event& event = GameFramework::ReportManager::Instance()->GetNewReportJsonData<Event>();
    event.activity_name = "成就";
    event.activity_param1 = subject;
    return event;
}

}

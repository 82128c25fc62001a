#pragma once
#include "common/activities/ActivityBase.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace CommonGameModule::Task {

// An analytics event about a list and something in it. It is valid until the next event of its class.
template<class Event>
Event& NewListEvent(const Activity::ActivityBase& list, const std::string& subject = {}) {
    Event& event = GameFramework::ReportManager::Instance()->GetNewReportJsonData<Event>();
    event.activity_name = list.config->activityName.GetValue(GameFramework::ELangType::ZH_CN);
    event.activity_param1 = subject;
    return event;
}

}

#pragma once
#include "framework/core/MessageBus.hpp"

namespace GameFramework {

// The message bus for what the games share: statistics, activities, tasks. Besides named events it carries every change
// of a statistic, under GameStatisticsExpansion::MessageKey.
class CommonMsgDispatcher : public MessageBus<CommonMsgDispatcher> {};

// Messages that more than one of them uses.
struct CommonMessage {
    static constexpr std::string_view ActivityLaunch = "CommonModule_Activity_Lunch"; // the id: int
    // The counters have been loaded, or replaced by those of another save.
    static constexpr std::string_view StatisticsRefresh = "CommonModule_StatisticsData_Refresh";
};

}

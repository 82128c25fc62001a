#pragma once
#include "framework/core/MessageBus.hpp"

namespace GameFramework {

// The bus of what the games share: statistics, activities, tasks. Besides named events it carries each change of a
// statistic, under GameStatisticsExpansion::MessageKey.
class CommonMsgDispatcher : public MessageBus<CommonMsgDispatcher> {};

// Those that more than one of them knows.
struct CommonMessage {
    static constexpr std::string_view ActivityLaunch = "CommonModule_Activity_Lunch"; // the id: int
    // The counters are there, or those of another save.
    static constexpr std::string_view StatisticsRefresh = "CommonModule_StatisticsData_Refresh";
};

}

#pragma once
#include "framework/core/MessageBus.hpp"

namespace GameFramework {

// The bus of what the games share: statistics, activities, tasks. Besides named events it carries each change of a
// statistic, under GameStatisticsExpansion::MessageKey.
class CommonMsgDispatcher : public MessageBus<CommonMsgDispatcher> {};

}

#pragma once
#include "common/statistics/StatisticsEvent.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

struct StatisticsEvent : GameFramework::StatisticsEvent {
    // The gold of the items. "1001" is also the message that the gold of the levels has changed.
    static constexpr int GoldNumber = 1001;
};

}

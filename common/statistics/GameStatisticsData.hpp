#pragma once
#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

namespace GameFramework {

// The saved form of the statistics.

struct StatisticsItemData {
    int eventId = 0; // the item, not the statistic
    std::int64_t count = 0;
};
BOOST_DESCRIBE_STRUCT(StatisticsItemData, (), (eventId, count))

struct GameStatisticsData {
    int StatisticsEvent = 0;
    std::int64_t count = 0;
    std::vector<StatisticsItemData> items;
};
BOOST_DESCRIBE_STRUCT(GameStatisticsData, (), (StatisticsEvent, count, items))

struct GameStatisticsJsonData {
    std::int64_t firstStartTimeStamp = 0, lastRefreshTimeStamp = 0; // as TimeHelper counts, in milliseconds
    std::vector<GameStatisticsData> datas;
};
BOOST_DESCRIBE_STRUCT(GameStatisticsJsonData, (), (firstStartTimeStamp, lastRefreshTimeStamp, datas))

}

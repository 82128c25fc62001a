#pragma once
#include "common/activities/ActivityID.hpp"
#include "framework/storage/ListArray.hpp"
#include "framework/ui/Lang.hpp"

// The rows of tasks and achievements. ActivityConfigMgr holds them for everybody.
//
// Conditions and rewards are lists of numbers. A condition is a statistic (StatisticsEvent, MineStatisticsEventConfig)
// and the number to reach, with an item in between if only that item counts; a reward is an item and its amount.
namespace CommonGameModule::Activity {

// A list of tasks, such as the daily ones.
struct PubTaskActivityConfig {
    int id = 0;            // the id of its activity
    int param = 0;         // lists are sorted by it
    int refreshPeriod = 0; // when it is renewed: 1 after this many seconds, 2 at these hours, 3 on these weekdays
    std::vector<int> refreshParams;
    int freeRefreshTimes = 0, extraRefreshTimes = 0, extraCondition = 0; // see RefreshTerms
    std::string extraParams;
    int extraRefreshOffOn = 0; // 1: renewing on demand resets the points
    // Nothing reads these.
    std::string icon;
    Lang name;
    int type = 0;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubTaskActivityConfig, (),
                      (id, icon, name, type, param, refreshPeriod, refreshParams, freeRefreshTimes, extraRefreshTimes,
                       extraCondition, extraParams, extraRefreshOffOn))

// How many tasks from a pool a list gets.
struct PubTaskGroupConfig {
    int Id = 0;
    int activityId = 0, taskGroupId = 0, taskGroupCount = 0;
    int taskGroupRandom = 0; // the chance, out of 10,000
    int freeRefreshTimes = 0, extraRefreshTimes = 0, extraCondition = 0;
    std::string extraParams;

    int UniqueID() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(PubTaskGroupConfig, (),
                      (Id, activityId, taskGroupId, taskGroupCount, taskGroupRandom, freeRefreshTimes,
                       extraRefreshTimes, extraCondition, extraParams))

struct PubTaskConfig {
    int id = 0;
    int taskGroupId = 0, weight = 0; // its pool, and its weight in the draw
    Lang des;                        // its last placeholder is the number to reach
    std::vector<ListArrayInt> conditionParams, rewards;
    int liveness = 0; // the points that are shown; the player gets those in rewards
    // Nothing reads these.
    int taskTypeId = 0, showCompleted = 0, permission = 0;
    std::vector<ListArrayInt> showCondition;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubTaskConfig, (),
                      (id, taskGroupId, weight, taskTypeId, des, conditionParams, rewards, liveness, showCompleted,
                       permission, showCondition))

// What a list gives for this many points.
struct PubdailyLivenessConfig {
    int id = 0;
    int livenessValue = 0, activityID = 0;
    std::vector<ListArrayInt> rewards;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubdailyLivenessConfig, (), (id, livenessValue, activityID, rewards))

// One level of an achievement. Levels of a type that count the same thing follow each other by priority.
struct PubAchievementConfig {
    int id = 0;
    int type = 0, priority = 0;
    std::vector<ListArrayInt> showCondition; // it is offered while these statistics have exactly these numbers
    int contentType = 0, content = 0;        // the statistic, and the item if only that one counts
    std::int64_t number = 0;                 // to reach
    Lang des;                                // its last placeholder is that number
    std::vector<ListArrayInt> rewards;
    // Nothing reads these.
    int sort = 0, permission = 0, count = 0;
    Lang typeName;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubAchievementConfig, (),
                      (id, sort, type, typeName, priority, permission, showCondition, contentType, content, des, number,
                       rewards, count))

struct PubAchievementAccConfig {
    int id = 0; // the achievement points needed for it
    std::vector<ListArrayInt> rewards;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubAchievementAccConfig, (), (id, rewards))

// What an achievement counts.
struct ConditionPriority {
    int contentType = 0, content = 0;
    friend auto operator<=>(const ConditionPriority&, const ConditionPriority&) = default;
};

}

template<>
struct std::hash<CommonGameModule::Activity::ConditionPriority> {
    std::size_t operator()(const CommonGameModule::Activity::ConditionPriority& value) const noexcept {
        return std::hash<std::uint64_t>()(std::uint64_t(std::uint32_t(value.contentType)) << 32 |
                                          std::uint32_t(value.content));
    }
};

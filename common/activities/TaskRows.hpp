#pragma once
#include "common/activities/ActivityID.hpp"
#include "framework/storage/ListArray.hpp"
#include "framework/ui/Lang.hpp"

// The rows of tasks and achievements. ActivityConfigMgr holds them for everybody.
namespace CommonGameModule::Activity {

struct PubTaskActivityConfig {
    int id = 0;
    std::string icon;
    Lang name;
    int type = 0, param = 0, refreshPeriod = 0;
    std::vector<int> refreshParams;
    int freeRefreshTimes = 0, extraRefreshTimes = 0, extraCondition = 0;
    std::string extraParams;
    int extraRefreshOffOn = 0;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubTaskActivityConfig, (),
                      (id, icon, name, type, param, refreshPeriod, refreshParams, freeRefreshTimes, extraRefreshTimes,
                       extraCondition, extraParams, extraRefreshOffOn))

struct PubTaskGroupConfig {
    int Id = 0;
    int activityId = 0, taskGroupId = 0, taskGroupCount = 0, taskGroupRandom = 0;
    int freeRefreshTimes = 0, extraRefreshTimes = 0, extraCondition = 0;
    std::string extraParams;

    int UniqueID() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(PubTaskGroupConfig, (),
                      (Id, activityId, taskGroupId, taskGroupCount, taskGroupRandom, freeRefreshTimes,
                       extraRefreshTimes, extraCondition, extraParams))

struct PubTaskConfig {
    int id = 0;
    int taskGroupId = 0, weight = 0, taskTypeId = 0;
    Lang des;
    std::vector<ListArrayInt> conditionParams, rewards;
    int liveness = 0, showCompleted = 0, permission = 0;
    std::vector<ListArrayInt> showCondition;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubTaskConfig, (),
                      (id, taskGroupId, weight, taskTypeId, des, conditionParams, rewards, liveness, showCompleted,
                       permission, showCondition))

struct PubdailyLivenessConfig {
    int id = 0;
    int livenessValue = 0, activityID = 0;
    std::vector<ListArrayInt> rewards;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubdailyLivenessConfig, (), (id, livenessValue, activityID, rewards))

struct PubAchievementConfig {
    int id = 0;
    int sort = 0, type = 0;
    Lang typeName;
    int priority = 0, permission = 0;
    std::vector<ListArrayInt> showCondition;
    int contentType = 0, content = 0;
    Lang des;
    std::int64_t number = 0;
    std::vector<ListArrayInt> rewards;
    int count = 0;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubAchievementConfig, (),
                      (id, sort, type, typeName, priority, permission, showCondition, contentType, content, des, number,
                       rewards, count))

struct PubAchievementAccConfig {
    int id = 0;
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

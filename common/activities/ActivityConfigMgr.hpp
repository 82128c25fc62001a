#pragma once
#include "common/activities/ActivityConfigLoader.hpp"
#include "common/activities/ActivityRows.hpp"
#include "common/activities/TaskRows.hpp"
#include "engine/base/OrderedMap.hpp"
#include "framework/core/GameClasses.hpp"

namespace CommonGameModule::Activity {

// Reads more tables together with those of the activities. A module adds its own:
//
//     ConfigCustomMgrs::Add<TaskConfigMgr>();
class ActivityConfigCustomMgr {
public:
    struct NoMark {};
    static constexpr NoMark Mark{};
    virtual ~ActivityConfigCustomMgr() = default;
    // The activities start once every manager has called done.
    virtual void OnInit(Action done) = 0;
    virtual void OnDispose() = 0;
};
using ConfigCustomMgrs = GameClasses<ActivityConfigCustomMgr, ActivityConfigCustomMgr::NoMark>;

// The tables of activities, tasks and achievements. The getters return null for a missing row, and most of them log it;
// rows stay until the game ends.
class ActivityConfigMgr : public Object {
public:
    static ActivityConfigMgr& I();
    // Loads the activities' own tables. The online version sets its own loader before ReadConfig.
    std::unique_ptr<ConfigLoaderBase> loader;
    // The callback is called once everything is loaded.
    void ReadConfig(Action callback);
    void Dispose();

    OrderedMap<int, PubActivityConfig> activityDic;
    PubActivitySettingConfig activitySettingConfig;
    const PubActivityConfig* GetActivityConfig(int id) const;

    OrderedMap<int, PubTaskActivityConfig> taskActivityDic;
    OrderedMap<int, PubTaskGroupConfig> taskGroupDic;
    OrderedMap<int, PubTaskConfig> taskDic;
    OrderedMap<int, PubdailyLivenessConfig> dailyLivenessDic;
    std::vector<PubdailyLivenessConfig> dailyLivenessList;
    const PubTaskActivityConfig* GetTaskActivityConfig(int id) const;
    const PubTaskGroupConfig* GetTaskGroupConfig(int id) const { return taskGroupDic.Find(id); }
    const PubTaskConfig* GetTaskConfig(int id) const { return taskDic.Find(id); }
    const PubdailyLivenessConfig* GetLivenessConfig(int id) const;

    // Indexes, in the order of the tables. Built by the code that reads the tables.
    OrderedMap<int, std::vector<PubTaskGroupConfig>> taskGroupsByActivity;
    OrderedMap<int, OrderedMap<int, PubdailyLivenessConfig>> activityID_livenessDic;
    OrderedMap<int, std::vector<PubTaskConfig>> tasksByGroup;
    void BuildTaskGroupsByActivity();
    void BuildLivenessByActivity();
    void BuildTasksByGroup();
    const OrderedMap<int, PubdailyLivenessConfig>* GetLivenessDicByActivityId(int activityId) const;

    OrderedMap<int, PubAchievementConfig> dicAchievement;
    OrderedMap<int, PubAchievementAccConfig> dicAchievementAcc;
    std::vector<PubAchievementAccConfig> achievementAccList;
    OrderedMap<int, OrderedMap<ConditionPriority, std::vector<PubAchievementConfig>>> type_PropAchievementDic;
    const PubAchievementConfig* GetAchievementConfig(int id) const;
    const PubAchievementAccConfig* GetAchievementAccConfig(int id) const;

private:
    void OnActivityTableLoaded();
    void FinishLoad();

    std::vector<std::unique_ptr<ActivityConfigCustomMgr>> customMgrs_;
    std::size_t unfinishedLoads_ = 0;
    Action callback_;
};

}

#pragma once
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/items/RewardData.hpp"
#include "framework/ui/list/DynamicBaseItem.hpp"

// Lists of tasks that renew themselves. See TaskActivity.
namespace CommonGameModule::Task {
using namespace Activity;

// Messages on CommonMsgDispatcher. Each has the list's id; the first two also its std::shared_ptr<ChildTaskData>.
struct GlobalEventType {
    static constexpr std::string_view CommonModule_RefreshTaskList = "CommonModule_RefreshTaskList";
    static constexpr std::string_view CommonModule_ExtRefresh = "CommonModule_ExtRefresh";
    // int64 milliseconds until the next tasks, each second.
    static constexpr std::string_view CommonModule_ResetTimeRefresh = "CommonModule_ResetTimeRefresh";
    // Points for the list whose id follows the name: int.
    static constexpr std::string_view CommonGameModule_Task_LivenessPointAdd = "CommonGameModule_Task_LivenessPointAdd";
    // Instead of the list the group for which a video was counted.
    static constexpr std::string_view CommonGameModule_Task_RefreshSingleTask =
        "CommonGameModule_Task_RefreshSingleTask";
    static constexpr std::string_view CommonModule_AddLaunchTaskViewActivity = "CommonModule_AddLaunchTaskViewActivity";
    static constexpr std::string_view CommonModule_AddLaunchTaskOhterActivity =
        "CommonModule_AddLaunchTaskOhterActivity";
};

// What the button of a task or an achievement offers.
enum class RewardBtnState { Get, Goto, HaveGet };

// A page of a screen, in a list where one is selected.
struct PageItem : ISelectData {
    explicit PageItem(int type) : type(type) {}
    int type;
};

std::vector<ItemModule::RewardData> RewardsOf(const std::vector<ListArrayInt>& rewards);

// How far the player is with one thing that a task asks for.
struct Condition {
    int key = 0; // the statistic
    std::int64_t value = 0;
    std::vector<int> arg; // its item, if only that one counts

    bool KeyEqual(const Condition& other) const { return key == other.key && arg == other.arg; }
};
BOOST_DESCRIBE_STRUCT(Condition, (), (key, value, arg))

struct TaskItemData : ISelectData {
    std::int64_t uid = 0;
    int id = 0, groupID = 0, activityID = 0;
    std::int64_t progress = 0; // of saves from before there were conditions
    std::vector<Condition> conditions;
    int state = 0; // 1: the reward is taken

    const PubTaskConfig* Config() const { return ActivityConfigMgr::I().GetTaskConfig(id); }
    // One for each condition of the row. Those that are there keep their values.
    void BuildConditions();
    std::int64_t Target(std::size_t condition) const;
    // What the statistics have to say before it is shown: each with its target as the value.
    std::vector<Condition> showCondition() const;
    // The reward waits.
    bool CanComplete() const;
    RewardBtnState BtnState() const;
    std::string GetDes() const;
    std::vector<ItemModule::RewardData> GetRewards() const { return RewardsOf(Config()->rewards); }
    // Lists are sorted by it: rewards first, then what is open, then what is done.
    std::pair<int, int> Order() const;
};
BOOST_DESCRIBE_STRUCT(TaskItemData, (), (uid, id, groupID, activityID, progress, conditions, state))

// A present for this many points.
struct LivenessItemData {
    int id = 0, livenessValue = 0;
    int state = 0; // 1: taken

    const PubdailyLivenessConfig* Config() const { return ActivityConfigMgr::I().GetLivenessConfig(id); }
    std::vector<ItemModule::RewardData> rewards() const { return RewardsOf(Config()->rewards); }
};

// How often tasks of a group were renewed on demand.
struct GroupData {
    int groupID = 0;
    int freeRefreshTimes = 0, extraRefreshTimes = 0; // since the group was drawn
    int videoTimes = 0;                              // watched for the next one
    int TRfreshTimes = 0;                            // ever

    // Another renewal costs items, and the player has them.
    bool CanItemRefresh() const;
};
BOOST_DESCRIBE_STRUCT(GroupData, (), (groupID, freeRefreshTimes, extraRefreshTimes, videoTimes, TRfreshTimes))

struct Ext {
    int activityID = 0;
    int livenessAward = 0; // bit i: present i is taken
    int livenessValue = 0;
    int freeRefreshNum = 0, extraRefreshNum = 0, videoTimes = 0; // of the whole list, since it has renewed itself
    std::int64_t nextRefreshTimeStamp = 0;                       // see TimeHelper; 0 at first
    int TRefreshTimes = 0;
    std::vector<GroupData> groupDatas;

    std::vector<LivenessItemData> GetLivenessItems() const;
    GroupData& Group(int groupId);
};
BOOST_DESCRIBE_STRUCT(Ext, (),
                      (activityID, livenessAward, livenessValue, freeRefreshNum, extraRefreshNum, videoTimes,
                       nextRefreshTimeStamp, TRefreshTimes, groupDatas))

// The saved state of one list.
struct ChildTaskData {
    int activityID = 0;
    std::vector<TaskItemData> tasks;
    Ext ext;

    const PubTaskActivityConfig* Config() const { return ActivityConfigMgr::I().GetTaskActivityConfig(activityID); }
    TaskItemData* Find(std::int64_t uid);
    // The same, however often it was renewed.
    bool CanItemRefresh() const;
    void Sort() { std::ranges::stable_sort(tasks, {}, &TaskItemData::Order); }
};
BOOST_DESCRIBE_STRUCT(ChildTaskData, (), (activityID, tasks, ext))

struct TaskData {
    std::vector<ChildTaskData> datas;
};
BOOST_DESCRIBE_STRUCT(TaskData, (), (datas))

}

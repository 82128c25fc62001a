#pragma once
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/items/RewardData.hpp"
#include "framework/ui/list/DynamicBaseItem.hpp"

// Lists of tasks that renew themselves. See TaskActivity.
namespace CommonGameModule::Task {
using namespace Activity;

// Messages on CommonMsgDispatcher. Each carries the list's id; the first two also carry its
// std::shared_ptr<ChildTaskData>.
struct GlobalEventType {
    static constexpr std::string_view CommonModule_RefreshTaskList = "CommonModule_RefreshTaskList";
    static constexpr std::string_view CommonModule_ExtRefresh = "CommonModule_ExtRefresh";
    // Sent every second: the milliseconds until the next tasks, as int64.
    static constexpr std::string_view CommonModule_ResetTimeRefresh = "CommonModule_ResetTimeRefresh";
    // Points for a list, as int. The list's id is appended to the name.
    static constexpr std::string_view CommonGameModule_Task_LivenessPointAdd = "CommonGameModule_Task_LivenessPointAdd";
    // Carries the group for which a video was counted, instead of the list.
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

// The player's progress on one condition of a task.
struct Condition {
    int key = 0;            // the statistic
    std::int64_t value = 0; // falls with the statistic, too, but not below 0
    std::vector<int> arg;   // its item, if only that one counts

    bool KeyEqual(const Condition& other) const { return key == other.key && arg == other.arg; }
};
BOOST_DESCRIBE_STRUCT(Condition, (), (key, value, arg))

struct TaskItemData : ISelectData {
    std::int64_t uid = 0;
    int id = 0, groupID = 0, activityID = 0;
    std::int64_t progress = 0; // from saves made before there were conditions
    std::vector<Condition> conditions;
    int state = 0; // 1: the reward is taken

    const PubTaskConfig* Config() const { return ActivityConfigMgr::I().GetTaskConfig(id); }
    // Makes one entry for each condition in the row. Existing ones keep their values.
    void BuildConditions();
    std::int64_t Target(std::size_t condition) const;
    // What the statistics must reach before the task is shown; each value is the target.
    std::vector<Condition> showCondition() const;
    // Whether the reward is waiting.
    bool CanComplete() const;
    RewardBtnState BtnState() const;
    std::string GetDes() const;
    std::vector<ItemModule::RewardData> GetRewards() const { return RewardsOf(Config()->rewards); }
    // The order in lists: waiting rewards first, then open tasks, then finished ones, which players don't see.
    std::pair<int, int> Order() const;
};
BOOST_DESCRIBE_STRUCT(TaskItemData, (), (uid, id, groupID, activityID, progress, conditions, state))

// A present (chest) for this many points. Those that the player forgot are given when the list is renewed.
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
    int videoTimes = 0;                              // watched so far for the next one
    int TRfreshTimes = 0;                            // in total

    // Whether another renewal costs items, and the player has them.
    bool CanItemRefresh() const;
};
BOOST_DESCRIBE_STRUCT(GroupData, (), (groupID, freeRefreshTimes, extraRefreshTimes, videoTimes, TRfreshTimes))

struct Ext {
    int activityID = 0;
    int livenessAward = 0; // bit i: present i is taken
    int livenessValue = 0;
    int freeRefreshNum = 0, extraRefreshNum = 0, videoTimes = 0; // for the list; reset when the clock renews it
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
    // Whether another renewal costs items, and the player has them. Doesn't check how often the list was renewed.
    bool CanItemRefresh() const;
    void Sort() { std::ranges::stable_sort(tasks, {}, &TaskItemData::Order); }
};
BOOST_DESCRIBE_STRUCT(ChildTaskData, (), (activityID, tasks, ext))

struct TaskData {
    std::vector<ChildTaskData> datas;
};
BOOST_DESCRIBE_STRUCT(TaskData, (), (datas))

}

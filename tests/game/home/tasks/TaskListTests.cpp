#include "common/items/GlobalItemManager.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt {
namespace {

using namespace CommonGameModule::Task;

// The daily list, with different rows from the game's.
struct TaskListTest : HomeTest {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    ChildTaskActivity& list = *ActivityAchievementTaskControl::I().DailyAct();
    PubTaskActivityConfig& row = tables.taskActivityDic[ActivityAchievementTaskControl::DailyList];
    PubTaskActivityConfig rowBefore = row;
    OrderedMap<int, PubTaskGroupConfig> groupsBefore = tables.taskGroupDic;

    ~TaskListTest() override {
        row = rowBefore;
        tables.taskGroupDic = groupsBefore;
        engine::FollowSystemClock();
        list.OnDataRefresh();
    }
    const TaskItemData& TaskOf(int pool) {
        auto found = std::ranges::find(list.taskData->tasks, pool, &TaskItemData::groupID);
        return found == list.taskData->tasks.end() ? throw engine::Error("no such task") : *found;
    }
    std::vector<std::int64_t> Uids() {
        std::vector<std::int64_t> uids;
        for (const TaskItemData& task : list.taskData->tasks) uids.push_back(task.uid);
        return uids;
    }
    bool Renews(const Action& call) {
        const std::vector<std::int64_t> before = Uids();
        call();
        return Uids() != before;
    }
};

TEST_F(TaskListTest, RenewsAtTheNextTimeOfItsRow) {
    using engine::Date;
    enum { EverySeconds = 1, AtHours, OnWeekdays };
    const struct {
        Date now;
        int period;
        std::vector<int> params;
        Date next;
    } cases[] = {
        {{2026, 7, 1, 12}, OnWeekdays, {1}, {2026, 7, 6}}, // a Wednesday
        {{2026, 7, 6, 12}, OnWeekdays, {1}, {2026, 7, 13}},
        {{2026, 7, 4, 12}, OnWeekdays, {0, 1, 2, 3, 4, 5, 6}, {2026, 7, 5}},
        {{2026, 7, 1, 4, 59}, AtHours, {5, 17}, {2026, 7, 1, 5}},
        {{2026, 7, 1, 17}, AtHours, {5, 17}, {2026, 7, 2, 5}},
        {{2026, 12, 31, 18}, AtHours, {5, 17}, {2027, 1, 1, 5}},
        {{2026, 7, 1, 12}, EverySeconds, {3600}, {2026, 7, 1, 13}},
        {{2026, 7, 1, 12}, EverySeconds, {40 * 86'400}, {2026, 8, 10, 12}},
    };
    std::int64_t& due = list.taskData->ext.nextRefreshTimeStamp;
    for (const auto& each : cases) {
        engine::SetLocalNow(each.now);
        row.refreshPeriod = each.period;
        row.refreshParams = each.params;
        list.OnDataRefresh();
        EXPECT_EQ(TimeHelper::ToDateTime(due), each.next);
    }
    // Several missed times count as one renewal, and the next one keeps the rhythm.
    row.refreshParams = {3600};
    due = TimeHelper::ToTimestampLong(Date{2026, 7, 1, 10});
    engine::SetLocalNow(Date{2026, 7, 1, 12, 30});
    EXPECT_TRUE(Renews([] { Run(1.1); }));
    EXPECT_EQ(TimeHelper::ToDateTime(due), Date(2026, 7, 1, 13));
    due = TimeHelper::ToTimestampLong(Date{2027, 7, 1}); // the clock was ahead for a while
    Run(1.1);
    EXPECT_LT(TimeHelper::ToDateTime(due), Date(2026, 7, 1, 14));
    // No times given.
    for (int period : {0, 1, 2, 3}) {
        row.refreshPeriod = period;
        row.refreshParams.clear();
        EXPECT_FALSE(Renews([] { Run(1.1); })) << period;
    }
}

TEST_F(TaskListTest, IsRenewedOnDemandAsOftenAsItsRowAllows) {
    row.freeRefreshTimes = 2;
    list.OnDataRefresh();
    for (bool allowed : {true, true, false}) EXPECT_EQ(Renews([&] { list.FreeRefreshAll(); }), allowed);
    list.OnDataRefresh(); // the next day
    EXPECT_TRUE(Renews([&] { list.FreeRefreshAll(); }));

    row.extraRefreshTimes = 1;
    row.extraCondition = 2; // videos
    row.extraParams = "3";
    for (bool enough : {false, false, true, false, false, false})
        EXPECT_EQ(Renews([&] { list.ExtraRefreshAll(); }), enough);

    row.extraRefreshTimes = 5;
    row.extraCondition = 1; // items
    row.extraParams = "1001_50;;1002_x";
    ItemModule::GlobalItemManager& items = ItemModule::GlobalItemManager::Instance();
    items.AddRewards({{1001, 80 - items.GetItemCount(1001)}});
    for (bool canPay : {true, false}) EXPECT_EQ(Renews([&] { list.ExtraRefreshAll(); }), canPay);
    EXPECT_EQ(items.GetItemCount(1001), 30);
}

TEST_F(TaskListTest, SingleTasksAreReplacedAndPaidFirst) {
    for (int group : {1, 4}) tables.taskGroupDic[group].freeRefreshTimes = 1;
    list.OnDataRefresh();
    const TaskItemData done = TaskOf(1);
    GameStatisticsExpansion::AddEventCount(done.conditions[0].key, done.Target(0));
    const int gold = GameModule::LocalData()->goldNum();
    list.FreeRefreshTask(done.uid);
    EXPECT_EQ(GameModule::LocalData()->goldNum(), gold + done.GetRewards()[0].itemCount);
    EXPECT_NE(TaskOf(1).uid, done.uid);
    EXPECT_EQ(TaskOf(1).conditions[0].value, 0);
    EXPECT_FALSE(Renews([&] { list.FreeRefreshTask(TaskOf(1).uid); }));

    const TaskItemData old = TaskOf(4);
    list.FreeRefreshTask(old.uid);
    EXPECT_NE(TaskOf(4).id, old.id);
    EXPECT_FALSE(Renews([&] { list.FreeRefreshTask(old.uid); })) << "it is gone";

    tables.taskGroupDic[4].extraRefreshTimes = -1;
    tables.taskGroupDic[4].extraCondition = 2;
    EXPECT_TRUE(Renews([&] { list.ExtraRefreshTask(TaskOf(4).uid); }));
}

struct RemoteList : TaskNetStrategyBase {
    std::vector<std::int64_t> completed;
    void SetProgress(TaskItemData&, std::size_t, std::int64_t) override {}
    void SetProgress(std::int64_t, std::int64_t) override {}
    void TaskComplete(std::int64_t uid) override { completed.push_back(uid); }
    void GetLivenessReward(int) override {}
    void FreeRefreshAll() override {}
    void ExtraRefreshAll() override {}
    void ExtraRefreshAllAD() override {}
    void FreeRefreshTask(std::int64_t) override {}
    void ExtraRefreshTask(std::int64_t) override {}
    void ExtraRefreshSingleAD(std::int64_t) override {}
};

TEST_F(TaskListTest, AServerCanTakeOver) {
    const TaskItemData first = list.taskData->tasks.at(0);
    list.strategy->SetProgress(first.uid, first.Target(0));
    EXPECT_TRUE(list.taskData->Find(first.uid)->CanComplete());

    GlobalData::UseGameCollectionNetVersion = true;
    Own<RemoteList> remote = Make<RemoteList>();
    std::exchange(list.strategy, remote)->Release();
    list.TakeOverData();
    list.TaskComplete(first.uid);
    EXPECT_EQ(remote->completed, std::vector{first.uid});
    EXPECT_EQ(list.taskData->Find(first.uid)->state, 0) << "until the server says so";
    GlobalData::UseGameCollectionNetVersion = false;
    list.TakeOverData();
}

}
}

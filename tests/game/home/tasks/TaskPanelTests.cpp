#include "common/items/GlobalItemManager.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/tasks/TaskMgr.hpp"
#include "engine/time/Date.hpp"
#include "engine/ui/Slider.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"
#include "game/home/tasks/TaskPanelUI.hpp"
#include "support/ScriptedHost.hpp"
#include <random>

namespace Proj_vekt {
namespace {

using namespace CommonGameModule::Task;
using UI::MainMenu::TaskPanelUI;

struct TaskPanelTest : HomeTest {
    TaskPanelTest() {
        host.videos = true;
        Home().StartUI()->RefreshUIInfo();
        Run(0.5);
        ClosePopups();
        Daily().OnDataRefresh();
    }
    ~TaskPanelTest() override { engine::FollowSystemClock(); }

    static ChildTaskActivity& Daily() { return *ActivityAchievementTaskControl::I().DailyAct(); }
    static Ref<TaskPanelUI> Panel() { return Screens().GetUI<TaskPanelUI>(); }
    static void Open() {
        Tap("taskBtn");
        RunUntil([] { return Panel() && Panel()->IsInstance(); });
        Run(1.2);
    }
    static Ref<SceneObject> Rows() { return Panel()->Get("TaskItemContent"); }
    static Ref<SceneObject> Present(std::size_t place) { return Panel()->Get("ProgressBg")->Child(1)->Child(place); }
    static void Reach(const TaskItemData& task) {
        for (std::size_t i = 0; i < task.conditions.size(); ++i)
            GameStatisticsExpansion::AddEventCount(task.conditions[i].key, task.Target(i));
    }
    static void ReachAll() {
        for (const TaskItemData& task : std::vector(Daily().taskData->tasks)) Reach(task);
    }
    static int Gold() { return GameModule::LocalData()->goldNum(); }
    static std::int64_t GoldOf(const std::vector<ItemModule::RewardData>& rewards) {
        std::int64_t gold = 0;
        for (const auto& reward : rewards) gold += reward.itemId == 1001 ? reward.itemCount : 0;
        return gold;
    }
    // What the player has reached but not claimed.
    static std::int64_t GoldWaiting() {
        std::int64_t gold = 0;
        int points = Daily().taskData->ext.livenessValue;
        for (const TaskItemData& task : Daily().taskData->tasks) {
            if (!task.CanComplete()) continue;
            gold += GoldOf(task.GetRewards());
            points += task.Config()->liveness;
        }
        for (const LivenessItemData& present : Daily().taskData->ext.GetLivenessItems())
            if (present.state == 0 && points >= present.livenessValue) gold += GoldOf(present.rewards());
        return gold;
    }
};

TEST_F(TaskPanelTest, PaysForWhatWasDoneOnce) {
    Open();
    ASSERT_EQ(Rows()->ChildCount(), 6u);
    EXPECT_EQ(Panel()->Get<Text>("Time")->GetText().substr(0, 13), "New tasks in ");
    Reach(TaskItemData(Daily().taskData->tasks[0]));
    const TaskItemData task = Daily().taskData->tasks[0];
    ASSERT_TRUE(task.CanComplete());
    const std::int64_t gold = Gold() + GoldOf(task.GetRewards());
    Ref<SceneObject> button = Rows()->Child(0)->Find("GotoBtn");
    // If other code fails when goods change, the player loses nothing.
    constexpr const char* Changes[] = {"ToolChange", "ItemUI_RefreshUserItem"};
    std::vector<Token> broken;
    for (const char* change : Changes)
        broken.push_back(MsgDispatcher::AddEventListener(change, [](const Values&) { throw engine::Error("broken"); }));
    Tap(button);
    Tap(button);
    for (std::size_t i = 0; i < broken.size(); ++i) MsgDispatcher::RemoveEventListener(Changes[i], broken[i]);
    EXPECT_EQ(Gold(), gold);
    const std::vector<LivenessItemData> presents = Daily().taskData->ext.GetLivenessItems();
    const int points = Daily().taskData->ext.livenessValue;
    EXPECT_EQ(points, task.Config()->liveness);
    EXPECT_FLOAT_EQ(Panel()->Get<Slider>("Prog")->Value(),
                    static_cast<float>(points) / static_cast<float>(presents.back().livenessValue));
    Run(1);
    EXPECT_EQ(Rows()->ChildCount(), 5u);

    Tap(Present(0));
    Tap(Present(0));
    EXPECT_EQ(Gold(), gold + GoldOf(presents[0].rewards()));
    Tap(Present(1)); // not reached yet: shows what is in it
    EXPECT_EQ(Gold(), gold + GoldOf(presents[0].rewards()));
    EXPECT_TRUE(Panel()->Get("LivenessPreviewItem")->ActiveInTree());

    ReachAll();
    while (Rows()->ChildCount() > 0) {
        EXPECT_FALSE(Panel()->Get("TipText")->ActiveInTree());
        Tap(Rows()->Child(0)->Find("GotoBtn"));
        Run(2);
        Screens().Close<UI::MainMenu::TaskAwardGetUI>();
        Run(0.5);
    }
    EXPECT_TRUE(Panel()->Get("TipText")->ActiveInTree());
}

// The reward's goods are first counted for all games, then added to the player's save.
TEST_F(TaskPanelTest, TheAnalyticsHearOfARewardOnce) {
    ScriptedHost phone;
    ItemModule::GlobalItemManager::Instance().AddRewards({{1001, 100}, {2003, 1}});
    EXPECT_EQ(std::ranges::count_if(phone.calls, [](auto& call) { return call.starts_with("onNewEvent(item_get"); }),
              2);
}

// Midnight passes while a claimed row moves out, and the other tab may be open. Whatever was reached is paid, and the
// panel shows the new day.
TEST_F(TaskPanelTest, FollowsTheNewDay) {
    Open();
    for (const char* tab : {"TaskTab", "AchtTab"}) {
        ReachAll();
        const std::int64_t gold = Gold() + GoldWaiting();
        Tap(Rows()->Child(0)->Find("GotoBtn"));
        Tap(Panel()->Get(tab));
        Daily().taskData->ext.nextRefreshTimeStamp = 1;
        Run(3);
        EXPECT_EQ(Gold(), gold);
        EXPECT_EQ(std::ranges::count(Daily().taskData->tasks, 0, &TaskItemData::state), 6);
        EXPECT_EQ(Rows()->ChildCount(), 6u);
        EXPECT_EQ(Daily().taskData->ext.livenessValue, 0);
        Tap(Panel()->Get("TaskTab"));
        Run(0.1);
        EXPECT_EQ(Rows()->Child(0)->transform.LocalPosition().x, Rows()->Child(1)->transform.LocalPosition().x);
        EXPECT_FLOAT_EQ(Panel()->Get<Slider>("Prog")->Value(), 0);
        Tap(Present(0));
        EXPECT_EQ(Gold(), gold);
    }
    BackKey();
    Run(0.5);
    EXPECT_FALSE(Panel());
    EXPECT_EQ(Home().StartUI()->Get("img_red_achievement")->ActiveSelf(),
              ActivityAchievementTaskControl::I().IsAchiCanComplete());
}

// Videos, heroes and purchases complete tasks at home, and the game may stay open overnight.
TEST_F(TaskPanelTest, WhatIsEarnedAtHomeCountsThere) {
    const ActivityAchievementTaskControl& control = ActivityAchievementTaskControl::I();
    auto showsDot = [] { return Home().StartUI()->Get("img_red_achievement")->ActiveSelf(); };
    auto skins = [&] { return control.AchiAct()->GetAchievementItem(63)->progress; };
    control.AchiAct()->GetAllAchievementReward();
    EXPECT_FALSE(showsDot());
    Reach(Daily().taskData->tasks[0]);
    EXPECT_TRUE(showsDot());
    Daily().taskData->ext.nextRefreshTimeStamp = 1;
    Run(1.1);
    EXPECT_FALSE(showsDot());

    const std::int64_t before = skins();
    ToolControl::I().ToolChange(115, 1, true, "");
    EXPECT_EQ(skins(), before + 1);
}

// A month of a busy player: the game is killed at any moment, and now and then another device's save arrives. Whatever
// happens, the player has the gold of exactly those rewards that the save marks as claimed.
TEST_F(TaskPanelTest, PaysEachRewardOfThirtyDaysOnce) {
    struct Device {
        std::vector<std::pair<std::string, std::string>> cloud;
        std::int64_t gold = 0;
    };
    DataManagerPool& pool = DataManagerPool::Instance();
    const std::vector<std::string> keys = pool.SyncedKeys();
    std::int64_t due = Gold(), onDisk = due;
    auto save = [&] {
        pool.SaveData();
        onDisk = due;
    };
    std::mt19937 chance(7);
    auto happens = [&](int percent) { return static_cast<int>(chance() % 100) < percent; };
    Device other;
    engine::Date day = engine::LocalNow().Midnight().AddHours(12);
    save();
    for (int i = 0; i < 30; ++i, day = day.AddDays(1)) {
        for (int deed = 0; deed < 40; ++deed) {
            const std::vector<TaskItemData> tasks = Daily().taskData->tasks;
            const TaskItemData& task = tasks[chance() % tasks.size()];
            const std::vector<LivenessItemData> presents = Daily().taskData->ext.GetLivenessItems();
            const LivenessItemData& present = presents[chance() % presents.size()];
            if (happens(30)) Reach(task);
            if (const bool pays = Daily().taskData->Find(task.uid)->CanComplete(); happens(40)) {
                Daily().TaskComplete(task.uid);
                if (pays) due += GoldOf(task.GetRewards());
            }
            if (happens(20)) {
                if (present.state == 0 && Daily().taskData->ext.livenessValue >= present.livenessValue)
                    due += GoldOf(present.rewards());
                Daily().GetLivenessReward(present.id);
            }
            if (happens(5)) save();
            if (happens(4)) { // killed and restarted
                pool.Reload(keys);
                due = onDisk;
            }
            ASSERT_EQ(Gold(), due) << "day " << i << ", deed " << deed;
        }
        if (i % 9 == 4) {
            save();
            other = {{}, due};
            for (const std::string& key : keys)
                other.cloud.emplace_back(key, EncryptedFileStore::ReadDataFile(key, true));
        } else if (i % 9 == 7) {
            for (const auto& [key, json] : other.cloud) pool.ApplyServerData(key, json);
            due = onDisk = other.gold;
            ASSERT_EQ(Gold(), due) << "day " << i;
        }
        const std::int64_t waiting = GoldWaiting();
        engine::SetLocalNow(day.AddDays(1));
        Run(1.1);
        due += waiting;
        ASSERT_EQ(Gold(), due) << "night " << i;
        EXPECT_EQ(std::ranges::count(Daily().taskData->tasks, 0, &TaskItemData::state), 6);
        EXPECT_FALSE(ActivityAchievementTaskControl::I().IsDailyCanComplete());
        ReachAll();
        Daily().OnDataRefresh();
        due = Gold();
        save();
    }
}

TEST_F(TaskPanelTest, AsksForNoVideosWhereThePhoneHasNone) {
    host.videos = false;
    Open();
    for (const char* tab : {"TaskTab", "AchtTab"}) {
        Tap(Panel()->Get(tab));
        Run(0.5);
        for (const auto& text : Panel()->sceneObject->GetAllInTree<Text>())
            EXPECT_EQ(text->GetText().find("video"), std::string::npos) << text->GetText();
    }
    for (const TaskItemData& task : std::vector(Daily().taskData->tasks))
        if (!ActivityAchievementTaskControl::IsOffered(task)) Reach(task);
    EXPECT_TRUE(ActivityAchievementTaskControl::I().IsDailyCanComplete()) << "watched while it had some";
}

// Another device's save replaces what is on screen.
TEST_F(TaskPanelTest, GoesOnWithAnotherSave) {
    Ref<TaskMgr> saved = DataManagerPool::Instance().GetModel<TaskMgr>();
    Open();
    Reach(Daily().taskData->tasks[0]);
    saved->OnSave();
    const std::string copy = saved->ReadLocalData();
    const std::int64_t uid = Daily().taskData->tasks[0].uid;
    const int points = Daily().taskData->tasks[0].Config()->liveness;
    Daily().TaskComplete(uid);
    saved->UpdateDataCallBack(copy);
    Run(0.1);
    EXPECT_EQ(Rows()->ChildCount(), 6u);
    EXPECT_EQ(Daily().taskData->ext.livenessValue, 0);
    Daily().TaskComplete(uid);
    EXPECT_EQ(Daily().taskData->ext.livenessValue, points);
    saved->OnSave();
    EXPECT_NE(saved->ReadLocalData(), copy);
    saved->UpdateDataCallBack("");
    engine::RunFrame(0.02);
    EXPECT_EQ(Rows()->ChildCount(), 0u);
    Run(1.1);
    EXPECT_EQ(Rows()->ChildCount(), 6u);
}

}
}

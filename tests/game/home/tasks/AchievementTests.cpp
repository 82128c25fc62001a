#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/profile/UserInfoUI.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"
#include "game/home/tasks/TaskPanelUI.hpp"

namespace Proj_vekt {
namespace {

using namespace CommonGameModule::Achievement;
using Statistics = GameStatisticsExpansion;
using UI::MainMenu::TaskPanelUI;

struct AchievementTest : HomeTest {
    AchievementTest() {
        host.videos = true;
        auto& uses = CommonGameModule::Activity::ActivityConfigMgr::I().dicAchievement[72];
        uses.number = 20;
        uses.rewards = {{{2003, 3}}};
        Activity().OnDataRefresh();
        CommonMsgDispatcher::SendMessage("CommonModule_StatisticsData_Refresh");
        Home().StartUI()->RefreshUIInfo();
        Run(0.5);
    }
    static AchievementActivity& Activity() { return *ActivityAchievementTaskControl::I().AchiAct(); }
    static const MineStatisticsEventConfig& Events() { return GameModule::Config().mineStatisticsEventConfig; }
    static AchievementItemData Level(int id) { return *Activity().GetAchievementItem(id); }
};

TEST_F(AchievementTest, FollowCountersAndPayOnce) {
    Statistics::SetEventCount(Events().UseProp, 2003, 0);
    Statistics::AddEventCount(Events().UseProp, 2003, 25);
    Statistics::AddEventCount(Events().UseProp, 2003, -6); // a falling count completes nothing
    EXPECT_EQ(Level(72).progress, 19);
    EXPECT_EQ(Level(71).progress, Statistics::GameValue(Events().UseProp, {2002}));
    Activity().GetAchievementReward(72);
    EXPECT_EQ(Level(72).state, 0);
    Statistics::AddEventCount(Events().UseProp, 2003, 1);
    const int tools = ToolControl::I().GetItemCountById(2003);
    Activity().GetAchievementReward(72);
    Activity().GetAchievementReward(72);
    EXPECT_EQ(ToolControl::I().GetItemCountById(2003), tools + 3);

    Ref<AchievementMgr> saved = DataManagerPool::Instance().GetModel<AchievementMgr>();
    saved->OnSave();
    saved->UpdateDataCallBack(saved->ReadLocalData());
    EXPECT_EQ(Level(72).state, 1);
    EXPECT_NE(Level(72).time, 0);
    EXPECT_EQ(Level(72).progress, 20);
    saved->UpdateDataCallBack(R"({"ext": {"accPts": 5}, "datas": [{"id": 71, "progress": 9, "state": 1, "time": 3}]})");
    EXPECT_EQ(Level(72).state, 0);
    EXPECT_EQ(Level(71).state, 1);
}

// Otherwise the player's other phone, which has the newer version, would pay again.
TEST_F(AchievementTest, KeepWhatANewerVersionHasPaid) {
    Ref<AchievementMgr> saved = DataManagerPool::Instance().GetModel<AchievementMgr>();
    saved->UpdateDataCallBack(R"({"ext": {}, "ids": [9999, 72], "times": [4, 3]})");
    saved->OnSave();
    EXPECT_EQ(saved->ReadLocalData(), R"({"ext":{"statePts":0,"accPts":0},"ids":[72,9999],"times":[3,4]})");
}

TEST_F(AchievementTest, TellOfEachTypeWhenTheyStartAnew) {
    std::vector<int> told;
    Callback<void(const Values&)> hear([&](const Values& args) { told.push_back(args[0].ToInt()); });
    CommonMsgDispatcher::AddEventListener("CommonModule_Achievement_RefreshTypeList", hear);
    Activity().OnDataRefresh();
    EXPECT_EQ(told, ActivityConfigMgr::I().type_PropAchievementDic.Keys());
    CommonMsgDispatcher::RemoveEventListener("CommonModule_Achievement_RefreshTypeList", hear);
}

TEST_F(AchievementTest, ShowTheNextLevelOfEachType) {
    Statistics::SetEventCount(Events().DailyCompleteLv, 0);
    const std::string won = std::to_string(Level(2).Config()->number);
    Statistics::AddEventCount(Events().DailyCompleteLv, *ParseInt(won));
    Tap("taskBtn");
    RunUntil([] { return Screens().GetUI<TaskPanelUI>() && Screens().GetUI<TaskPanelUI>()->IsInstance(); });
    Run(0.5);
    Ref<TaskPanelUI> panel = Screens().GetUI<TaskPanelUI>();
    EXPECT_TRUE(panel->Get("AchtTab")->Child(2)->ActiveInTree());
    for (const char* tab : {"AchtTab", "TaskTab", "AchtTab"}) {
        Tap(panel->Get(tab));
        Run(0.2);
        EXPECT_EQ(panel->Get("AchtContent")->ActiveSelf(), tab == std::string("AchtTab"));
        EXPECT_EQ(panel->Get("TaskContent")->ActiveSelf(), tab == std::string("TaskTab"));
    }
    Ref<SceneObject> rows = panel->Get("AchtItemContent");
    ASSERT_EQ(rows->ChildCount(), CommonGameModule::Activity::ActivityConfigMgr::I().type_PropAchievementDic.Count());
    for (int id : {1, 2, 3}) {
        const std::string title = Level(id).GetDes();
        std::size_t place = 0;
        while (place < rows->ChildCount() && rows->Child(place)->Find("Title")->Get<Text>()->GetText() != title)
            ++place;
        ASSERT_LT(place, rows->ChildCount()) << title;
        Ref<SceneObject> button = rows->Child(place)->Find("GotoBtn");
        EXPECT_EQ(button->ActiveSelf(), id < 3);
        if (button->ActiveSelf()) Tap(button);
        Run(1);
    }
    EXPECT_EQ(Level(2).state, 1);
    panel->CloseSelf();
    Run(0.2);
    Ref<UI::MainMenu::UserInfoUI> profile = Screens().Show<UI::MainMenu::UserInfoUI>();
    Run(0.5);
    EXPECT_NE(profile->Get<Text>("txtAchie1")->GetText().find(">" + won + "<"), std::string::npos);
}

TEST_F(AchievementTest, CountBattlesAndSkills) {
    const std::int64_t battles = Statistics::EventCount(Events().DailyCompleteLv);
    const std::int64_t skills = Statistics::EventCount(Events().DailyUseProp);
    const std::int64_t lightning = Statistics::GameValue(Events().UseProp, {2003});
    ToolControl::I().ToolChange(2003, 1, false, "");
    Enter(12);
    bool isUsed = false; // lightning needs an opponent's tower
    for (int tower = 1; !isUsed && HomeTest::Level().GetBationByIndex(tower); ++tower) {
        SkillControl::I().TargetTower = &TowerAt(tower);
        isUsed = SkillControl::I().Execute(SkillType::Light, false);
    }
    ASSERT_TRUE(isUsed);
    HomeTest::Level().SetPlaySate(State::Victory, false);
    Run(1);
    EXPECT_EQ(Statistics::EventCount(Events().DailyUseProp), skills + 1);
    EXPECT_EQ(Statistics::GameValue(Events().UseProp, {2003}), lightning + 1);
    EXPECT_EQ(Statistics::EventCount(Events().DailyCompleteLv), battles + 1);
}

TEST_F(AchievementTest, CountWhatTheGameKeepsElsewhere) {
    const std::int64_t videos = Statistics::EventCount(Events().DailyWatchAds);
    ActivityAchievementTaskControl::I().OnLateInit();
    ActivityAchievementTaskControl::I().OnLateInit(); // after another login
    for (bool watched : {true, false})
        MsgDispatcher::SendMessage(GameFramework::GlobalEventType::AdsPlayCallBack, {watched});
    EXPECT_EQ(Statistics::EventCount(Events().DailyWatchAds), videos + 1);
    EXPECT_EQ(Statistics::EventCount(Events().CommanderUpgrade, 1),
              GameModule::LocalData()->GetCommanderData(1)->curLevel);
    EXPECT_EQ(Statistics::EventCount(StatisticsEvent::Chapter), HomeTest::Level().RealCurLevel());
    EXPECT_GE(Statistics::EventCount(Events().HaveSkinNum), 3);
}

}
}

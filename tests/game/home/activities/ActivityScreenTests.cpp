#include "common/activities/ActivityConfigMgr.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/screens/FailRewardUI.hpp"
#include "game/battle/screens/GiveGiftUI.hpp"
#include "game/battle/screens/Proj_tavriFailUI.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "game/home/activities/challenge/DailyChallengeUI.hpp"
#include "game/home/activities/festival/FestActUI.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "game/home/activities/grand/GrandActivityUI.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "game/home/activities/questionnaire/QuestionnaireUI.hpp"
#include "game/home/activities/race/RaceActivity2UI.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"
#include "game/home/activities/race/RaceActivitySetleUI.hpp"
#include "game/home/activities/race/RaceActivityWaitUI.hpp"
#include "game/home/activities/wheel/LuckyWhellControl.hpp"
#include "game/home/activities/wheel/LuckyWhellUI.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/arena/ArenaUI.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "game/home/tasks/TaskPanelUI.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "support/LogRecorder.hpp"

using namespace engine;
using namespace Proj_vekt;
using namespace Proj_vekt::UI::ActivityMenu;
using namespace Proj_vekt::UI::MainMenu;

namespace {

// The activities in the running game, with an adjustable clock. Whatever the tables say, a festival runs from July 3 to
// July 17, and the rewards are those set here.
struct ActivityScreenTest : HomeTest {
    ActivityScreenTest() {
        auto& row = CommonGameModule::Activity::ActivityConfigMgr::I().activityDic[Constant::ActivityID::FestAct];
        row.noticeParams = {"20260701000000"};
        row.launchParams = {"20260703000000", "6"};
        row.overParams = {"20260717000000"};
        ConfigMgr& tables = GameModule::Config();
        tables.funcSettingConfig.SummerSetting = 1;
        tables.dicSummerReward[1] = {1, {1001, 2001, 1002, 2004, 1001, 2003, 1002}, {300, 2, 20, 2, 800, 2, 60}};
        for (int challenge : {1, 2}) tables.dicDailyChallenge[challenge].awardCount = {300 * challenge};
        tables.settingConfig.raceActReward = "3000,1500,800";
    }
    ~ActivityScreenTest() override { FollowSystemClock(); }

    static void At(Date now) {
        SetLocalNow(now);
        Run(3.1); // each clock ticks once a second
    }
    // Reads everything from disk again, as after a start or a login.
    static void Restart() {
        DataManagerPool::Instance().SaveData();
        DataManagerPool::Instance().Reload({"FestActManager", "RaceDataManager", "LuckyWhellManager"});
        Festival().OnLateInit();
    }
    static FestivalActivityControl& Festival() { return FestivalActivityControl::I(); }
    static LocalDataManager& Save() { return *GameModule::LocalData(); }
    static int Gold() { return Save().goldNum(); }
    static int Diamonds() { return Save().diamondsNum(); }

    // `afterwards` checks what the player has before an advert and the victory screen, because the game may end there.
    static void WinLevel(const std::function<void()>& afterwards = [] {}) {
        RunUntil([] {
            Level().IsGuideLv = false;
            return Level().CurPlayState == State::Running;
        });
        Level().SetPlaySate(State::Victory, false);
        afterwards();
        bool won = false;
        Token token = MsgDispatcher::AddEventListener("WarWin", [&](const Values&) { won = true; });
        RunUntil([&] { return won; });
        MsgDispatcher::RemoveEventListener("WarWin", token);
    }
    static void Leave() {
        Screens().Close<UI::MainMenu::Proj_tavriFailUI>();
        Screens().Close<UI::MainMenu::Proj_tavriOverUI>();
        RaceActivityControl::I().Manager()->data.isStartAct = true; // or it would be offered now
        Save().DefeatState() = 0;                                   // no help in the next level
        if (Level().CurPlayState != State::StartUI) GoHome();
        Run(0.5);
    }
};

TEST_F(ActivityScreenTest, FestivalGivesEachPresentOnce) {
    At({2026, 7, 1, 12});
    Restart();
    EXPECT_EQ(Festival().Status(), ActivityStatus::Locked);
    Restart();
    const int gold = Gold(), diamonds = Diamonds();
    for (int day = 3; day < 17; day += day == 5 ? 2 : 1) { // and one day is missed
        At({2026, 7, day, 0, 1});
        Restart();
        EXPECT_EQ(Festival().Status(), ActivityStatus::OnActivity) << day;
        for (int time : {1, 2}) {
            Screens().Show<FestActUI>();
            Run(0.8);
            Tap("Claim");
            Run(0.1);
            EXPECT_EQ(Screens().GetUI<UI::MainMenu::TaskAwardGetUI>() != nullptr, time == 1 && day <= 10) << day;
            EXPECT_EQ(TheWorld().Find("Claimed").Exists(), day < 10) << "there is more tomorrow, " << day;
            Screens().Close<UI::MainMenu::TaskAwardGetUI>();
            Screens().Close<FestActUI>();
            Run(0.5);
        }
    }
    EXPECT_EQ(Gold() - gold, 1100);
    EXPECT_EQ(Diamonds() - diamonds, 80);
    At({2026, 7, 17});
    EXPECT_EQ(Festival().Status(), ActivityStatus::OffActivity);
    EXPECT_FALSE(TheWorld().Find("btn_Easter"));
}

TEST_F(ActivityScreenTest, FestivalForgivesAClockThatWasAhead) {
    At({2026, 7, 12, 12});
    Restart();
    FestActManager& presents = *Festival().Manager();
    presents.GetTodayReward(1001, 1);
    At({2026, 7, 4, 12});
    EXPECT_FALSE(presents.CanGetTodayReward());
    At({2026, 7, 5, 0, 1});
    EXPECT_TRUE(presents.CanGetTodayReward());
}

TEST_F(ActivityScreenTest, FestivalSurvivesAStartThatKnowsOnlyTheLastOne) { // as without a network
    At({2026, 8, 3, 12});
    Festival().Manager()->data = {.rewardId = 4, .openActTime = ServerTimeModule::Now() - FestActManager::DayTime};
    Restart();
    EXPECT_EQ(Festival().Manager()->data.rewardId, 4);
}

TEST_F(ActivityScreenTest, FestivalGoesOnAfterAStartWhereItBeganInAnOpenGame) {
    At({2026, 6, 30, 12});
    Restart();
    At({2026, 7, 3, 12});
    Festival().Manager()->GetTodayReward(1001, 1);
    Restart();
    EXPECT_EQ(Festival().Manager()->data.rewardId, 2);
}

TEST_F(ActivityScreenTest, ChallengesOfANewerVersionAreDrawnAnew) { // this version lacks their levels
    DailyChallengeManager& challenges = *DailyChallengeControl::I().Manager();
    challenges.Data = {.lastTime = ServerTimeModule::Now(), .pools = {{1, {998}}}, .todayLevels = {{1, 999}, {2, 105}}};
    challenges.OnSave();
    DataManagerPool::Instance().Reload({"DailyChallengeManager"});
    EXPECT_EQ(challenges.GetChallengeLevel(2), 105);
    for (int day : {1, 2}) {
        EXPECT_LT(challenges.GetChallengeLevel(1), 998) << day;
        challenges.ResetForNewDay(ServerTimeModule::Now());
    }
}

TEST_F(ActivityScreenTest, ScreensLeftOpenAtMidnightShowTheNewDay) {
    At({2026, 7, 15, 12});
    Restart();
    DailyChallengeControl::I().OnLateInit();
    Screens().Show<FestActUI>();
    Run(0.8);
    EXPECT_EQ(Screens().GetUI<FestActUI>()->Get<Text>("Time")->GetText(), "2026.07.03-2026.07.16");
    for (int day : {16, 17}) { // the festival ends as the second one begins
        Tap("Claim");
        Screens().Close<UI::MainMenu::TaskAwardGetUI>();
        EXPECT_FALSE(TheWorld().Find("Claim"));
        At({2026, 7, day, 0, 0, 1});
        EXPECT_EQ(TheWorld().Find("Claim").Exists(), day == 16);
    }
    Screens().Close<FestActUI>();
    Run(0.5);
    ++DailyChallengeControl::I().Manager()->Data.lastPassIndex;
    Tap("btn_DailyChallenge");
    Run(0.5);
    auto locked = [] {
        const auto cells = TheWorld().Find("trfContent")->Children();
        return std::ranges::count_if(cells, [](SceneObject* cell) { return cell->FindBelow("goMask")->ActiveSelf(); });
    };
    EXPECT_EQ(locked(), 1);
    At({2026, 7, 18, 0, 0, 1});
    EXPECT_EQ(locked(), 2);
}

TEST_F(ActivityScreenTest, FestivalSkinIsWonInItsLevelAlone) {
    At({2026, 7, 4, 12});
    Restart();
    for (State end : {State::Defeat, State::Exit, State::Victory}) {
        Screens().Show<FestActUI>();
        Run(0.8);
        Tap(TheWorld().Find("SkinGifts")->Child(0)->Child(3));
        ASSERT_EQ(Level().CurLevel(), 99998) << static_cast<int>(end);
        if (end == State::Victory) {
            WinLevel([] { EXPECT_EQ(Festival().Manager()->data.limetSkinStatus, 1); });
        } else {
            RunUntil([] { return Level().CurPlayState == State::Running; });
            Level().SetPlaySate(end, false);
        }
        EXPECT_EQ(Festival().Manager()->data.limetSkinStatus, end == State::Victory ? 1 : 0);
        Run(1.5);
        Leave();
        Level().SetPlaySate(State::Enter, false);
        WinLevel();
        EXPECT_EQ(Festival().Manager()->data.limetSkinStatus, end == State::Victory ? 1 : 0);
        Leave();
    }
    Festival().GM_ResetData(""); // as the next festival does
    EXPECT_TRUE(Festival().Manager()->IsSkinWon(0)) << "he has it";
}

TEST_F(ActivityScreenTest, WheelPaysEachSpinOnceEvenWhenThePlayerWantsToLeave) {
    LuckyWhellControl& wheel = LuckyWhellControl::I();
    At({2026, 8, 1, 12});
    for (int spin : {1, 2}) {
        Run(1.1);
        EXPECT_TRUE(wheel.FreeState) << spin;
        Screens().Show<LuckyWhellUI>();
        Run(1.5);
        const LuckWhellConfig reward = wheel.Reward();
        const int before = ToolControl::I().GetItemCountById(reward.itemId);
        Tap("goWhell"); // a tap on the wheel itself closes nothing
        Tap("btnFree");
        EXPECT_EQ(ToolControl::I().GetItemCountById(reward.itemId), before + reward.itemCount) << "he may end the game";
        Tap("btnFree");
        BackKey();
        Run(7);
        EXPECT_EQ(ToolControl::I().GetItemCountById(reward.itemId), before + reward.itemCount);
        const float angle =
            TheWorld().Find("goWhell")->transform.LocalEuler().z + 45 * static_cast<float>(reward.id - 1);
        EXPECT_NEAR(std::remainder(angle, 360.f), 0, 0.5);
        Screens().Close<LuckyWhellUI>();
        Run(1.1);
        EXPECT_FALSE(wheel.FreeState) << spin;
        EXPECT_FALSE(TheWorld().Find("btn_luckywhell")->Child(0)->ActiveSelf()) << spin;
        Restart();
        Run(1.1);
        EXPECT_FALSE(wheel.FreeState) << spin;
        At({2026, 8, 2, 1});
    }
    wheel.SetLastReciveTime(true);
    At({2026, 7, 1}); // after the clock is set back, nobody waits longer
    EXPECT_LE(wheel.CountDown, LuckyWhellControl::HELFDAY_TIME_MS);
}

TEST_F(ActivityScreenTest, ScreensClosedWhileTheyLoadLeaveTheTopBarAlone) {
    Ref<Canvas> gold = Home().TopInfoUI()->Get("goldInfo")->Get<Canvas>();
    Home().AdjustTopInfoBar("UITip", "UITip");
    const std::function<Ref<BaseUI>()> shows[] = {[] { return Screens().Show<LuckyWhellUI>(); },
                                                  [] { return Screens().Show<UI::MainMenu::TaskAwardGetUI>(); },
                                                  [] { return Screens().Show<UI::MainMenu::TaskPanelUI>(); }};
    for (const auto& show : shows) {
        const Ref<BaseUI> screen = show();
        screen->CloseSelf();
        Run(1);
        EXPECT_EQ(gold->sortingLayer, SortingLayer::UITip) << &show - shows;
    }
    Home().AdjustTopInfoBar("", "");
}

TEST_F(ActivityScreenTest, RaceIsOfferedOnceADayAndPaysOnce) {
    RaceActivityControl& race = RaceActivityControl::I();
    At({2026, 8, 1, 12});
    EXPECT_FALSE(race.CheckShowStartPanel());
    race.Manager()->CountVictory();
    const int gold = Gold();
    ASSERT_TRUE(race.CheckShowStartPanel());
    Run(0.5);
    BackKey(); // also starts it
    Run(0.5);
    EXPECT_TRUE(race.Manager()->data.isInAct);
    Restart();
    EXPECT_FALSE(race.CheckShowRewardPanel());
    Level().SetCurLevel(race.realTargetLevel() + 1);
    Screens().Close<RaceActivity2UI>(); // and the next pop-up opens
    Run(0.1);
    ASSERT_TRUE(Screens().GetUI<RaceActivitySetleUI>());
    EXPECT_EQ(Gold() - gold, 3000) << "he may end the game";
    EXPECT_FALSE(race.CheckShowRewardPanel());
    Run(3);
    for (int time = 0; time < 3; ++time) BackKey();
    Run(3);
    EXPECT_EQ(Gold() - gold, 3000);
    race.Manager()->CountVictory();
    EXPECT_FALSE(race.CheckShowStartPanel());
    At({2026, 8, 2, 1});
    race.Manager()->CountVictory();
    EXPECT_TRUE(race.CheckShowStartPanel());
}

TEST_F(ActivityScreenTest, TheBackKeyIsNotForAScreenThatHasJustGone) {
    const Own<LuckyWhellUI> wheel(Screens().Show<LuckyWhellUI>().Get());
    Run(1.5);
    LogRecorder log;
    wheel->Dispose();
    BackKey();
    EXPECT_FALSE(log.Has("btnClose"));
}

TEST_F(ActivityScreenTest, AScreenStaysWhileItsVideoComesUp) {
    const Ref<LuckyWhellUI> wheel = Screens().Show<LuckyWhellUI>();
    Run(1.5);
    AdsManager::Instance()->ShowVide(VideFlag::Flag1, [](const std::string&, bool) {});
    Run(0.1);
    EXPECT_TRUE(wheel->sceneObject->ActiveInTree());
    BackKey();
    Run(0.5);
    EXPECT_TRUE(wheel && wheel->IsVisible());
}

TEST_F(ActivityScreenTest, RaceIsLostOnceThreeOthersHaveArrived) {
    RaceActivityControl& race = RaceActivityControl::I();
    At({2026, 8, 1, 12});
    race.Manager()->CountVictory();
    ASSERT_TRUE(race.CheckShowStartPanel());
    Run(0.5);
    BackKey(); // also starts it, and shows it
    Run(0.5);
    At({2026, 8, 1, 18}); // the game was in the background
    Ref<SceneObject> first = Screens().GetUI<RaceActivityWaitUI>()->Get("PlayerNode")->Children().back();
    EXPECT_EQ(first->Get<Slider>()->Share(), 1) << "he has arrived";
    EXPECT_FALSE(race.CheckShowRewardPanel()) << "he watches";
    const int gold = Gold();
    BackKey();
    Run(3);
    EXPECT_TRUE(Screens().GetUI<RaceActivitySetleUI>());
    Tap("OkBtn");
    Run(1);
    EXPECT_EQ(Gold(), gold);
    EXPECT_FALSE(Screens().GetUI<RaceActivitySetleUI>());

    race.StartRace();
    for (const char* player : {"", "{}"}) { // a player who continues, and another one without a race
        if (*player) race.Manager()->UpdateDataCallBack(player);
        Home().StartUI()->RefreshUIInfo();
        Run(0.5);
        EXPECT_EQ(Screens().GetUI<RaceActivityWaitUI>() != nullptr, !*player);
    }
}

TEST_F(ActivityScreenTest, RacePaysTheFirstThree) {
    RaceActivityControl& race = RaceActivityControl::I();
    At({2040, 8, 1, 12}); // its seconds since 1970 don't fit in 32 bits
    for (auto [place, gold] : {std::pair(2, 1500), {3, 800}, {4, 0}}) {
        race.Manager()->data = {};
        race.Manager()->CountVictory();
        ASSERT_TRUE(race.CheckShowStartPanel());
        race.StartRace();
        race.Manager()->data.time_raceActivity -= 24 * 3600;
        for (RaceActData& racer : race.Manager()->data.list_raceAct) racer.speed = racer.index < place ? 1 : 1'000'000;
        race.RefreshAiData(); // these arrive before the player
        Level().SetCurLevel(race.realTargetLevel() + 1);
        const int before = Gold();
        EXPECT_TRUE(race.CheckShowRewardPanel());
        EXPECT_EQ(Gold() - before, gold) << place;
    }
}

TEST_F(ActivityScreenTest, RaceLeavesWithTheHomeScreen) {
    RaceActivityControl& race = RaceActivityControl::I();
    At({2026, 8, 1, 12});
    race.Manager()->CountVictory();
    ASSERT_TRUE(race.CheckShowStartPanel());
    race.StartRace();
    Home().StartUI()->RefreshUIInfo();
    Run(1);
    ASSERT_TRUE(Screens().GetUI<RaceActivityWaitUI>());
    Home().CloseAllUI();
    EXPECT_FALSE(Screens().GetUI<RaceActivityWaitUI>());
    Run(1);
}

TEST_F(ActivityScreenTest, DailyChallengePaysItsLevelAlone) {
    DailyChallengeControl& challenges = DailyChallengeControl::I();
    At({2026, 8, 1, 12});
    auto winOther = [] {
        const int before = Gold();
        Level().SetPlaySate(State::Enter, false);
        WinLevel();
        EXPECT_LE(Gold() - before, 75);
        Leave();
    };
    EXPECT_FALSE(TheWorld().Find("btn_DailyChallenge"));
    winOther(); // which unlocks them
    enum class End { Left, Won, WonNextDay };
    for (End end : {End::Left, End::Won, End::WonNextDay}) {
        Run(1.1);
        Tap("btn_DailyChallenge");
        Run(0.5);
        EXPECT_NE(TheWorld().Find("txtTime")->Get<Text>()->GetText(), "");
        const int id = challenges.CurChallengeId();
        EXPECT_EQ(id, end == End::WonNextDay ? 2 : 1);
        Tap("btnClaim");
        RunUntil([] { return IsHeard("button01"); }); // even though the level starts in silence
        EXPECT_EQ(Level().CurLevel(), challenges.Manager()->GetChallengeLevel(id));
        RunUntil([] { return Level().CurPlayState == State::Running; });
        if (end == End::WonNextDay) At({2026, 8, 2, 0, 1});
        const int gold = Gold(), level = Level().RealCurLevel();
        if (end != End::Left) WinLevel([&] { EXPECT_EQ(Gold() - gold, 300 * id); });
        EXPECT_EQ(Level().RealCurLevel(), level);
        EXPECT_EQ(Gold() - gold, end == End::Left ? 0 : 300 * id);
        Leave();
        winOther();
        EXPECT_EQ(challenges.CurChallengeId(), end == End::Won ? 2 : 1);
    }
    // Each pool is used up before a level comes again.
    for (int day = 0; day < 20; ++day) {
        challenges.Manager()->ResetForNewDay(day);
        for (int id : {1, 2, 3}) EXPECT_GE(challenges.Manager()->GetChallengeLevel(id), 101);
    }
}

TEST_F(ActivityScreenTest, QuestionnairePaysOnce) {
    QuestionnaireControl& survey = QuestionnaireControl::I();
    GameModule::Config().questionnaireOnlineConfig.LifeCycleDays = 3;
    At(LocalNow().Midnight().AddDays(2).AddHours(23));
    EXPECT_FALSE(TheWorld().Find("btn_questionnaire"));
    At(LocalNow().AddHours(2));
    const int diamonds = Diamonds();
    Tap("btn_questionnaire");
    Run(1);
    Tap("btn_start");
    for (int question = 0; question < 3; ++question) {
        Run(0.2);
        Ref<SceneObject> answers = TheWorld().Find("answerContent");
        Tap(answers->Child(0));
        Tap(answers->Child(1)); // too early
        Run(0.5);
    }
    Tap("btn_submitNow");
    EXPECT_TRUE(survey.GetSubmitStatus());
    for (const char* button : {"btn_claim", "btn_exit", "btn_claim", "btn_exit"}) Tap(button);
    Run(3);
    EXPECT_EQ(Diamonds() - diamonds, survey.GetRewardNum());
    EXPECT_FALSE(TheWorld().Find("btn_questionnaire"));
    Screens().Show<GrandActivityUI>();
    Run(0.5);
    EXPECT_TRUE(TheWorld().Find("slideGrand"));
}

// The phone's answer arrives in the button's `playResultEvent`.
TEST_F(ActivityScreenTest, VideosPayOnlyWhoHasWatchedThem) {
    host.videos = true;
    At({2026, 7, 3, 12});
    Restart();
    for (auto& [id, row] : GameModule::Config().dicLuckWhell) row.itemCount = 7;
    Save().bankNum() = 50;
    auto owned = [] { // everything added up
        int sum = Gold() + Diamonds() + Save().bankNum() + ArenaControl::I().ShowMotivationalVideo();
        for (const auto& [id, tool] : Save().dic_toolCount) sum += tool->count;
        return sum + static_cast<int>(Save().GetLockPlayerSkin(true, false).size());
    };
    auto page = [](MenuItemType type) { return Home().Page(type)->sceneObject; };
    struct {
        std::function<Ref<SceneObject>()> open;
        const char* button;
        int pays;
    } cases[] = {
        {[&] { return page(MenuItemType::SkinShopUI); }, "btn_addGold", 50},
        {[&] { return page(MenuItemType::SkinShopUI)->FindBelow("Content_normal")->Child(2); }, "btn_adUnlock", 1},
        {[&] { return Screens().GetUI<ArenaUI>()->sceneObject; }, "btnAd", 1},
        {[] { return Screens().Show<PiggyBankUI>()->sceneObject; }, "btn_ad", 300},
        {[] { return Screens().Show<FestActUI>()->sceneObject; }, "ClaimDouble", 600},
        {[] { return Screens().Show<LuckyWhellUI>()->sceneObject; }, "btnAdVideo", 7},
        {[] { return Screens().GetUI<LuckyWhellUI>()->sceneObject; }, "btnDouble", 7},
        {[] { return Screens().Show<FailRewardUI>()->sceneObject; }, "btn_adGet", 2},
        {[] { return Screens().Show<GiveGiftUI>()->sceneObject; }, "btn_another", 1},
    };
    for (const auto& each : cases)
        for (bool isWatched : {false, true}) {
            each.open();
            Run(1.5);
            const int before = owned();
            each.open()->FindBelow(each.button)->Get<UIVideoBtn>()->playResultEvent(isWatched);
            EXPECT_EQ(owned() - before, isWatched ? each.pays : 0) << each.button;
            Run(8);
        }
    EXPECT_TRUE(LuckyWhellControl::I().FreeState) << "that spin was free, too";
}

}

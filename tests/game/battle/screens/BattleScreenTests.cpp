#include "engine/assets/Bundle.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/towers/TowerCanvas.hpp"
#include "game/battle/guide/GuideUI.hpp"
#include "game/battle/screens/FailRewardUI.hpp"
#include "game/battle/screens/GiveGiftUI.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "game/battle/screens/Proj_tavriPauseUI.hpp"
#include "game/battle/screens/SkillItem.hpp"
#include "game/battle/screens/SkillUI.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/arena/ArenaUI.hpp"
#include "sdk/SdkServices.hpp"
#include "support/ScriptedHost.hpp"

using namespace engine;
using namespace Proj_vekt;
using namespace Proj_vekt::UI::MainMenu;

namespace {

struct BattleScreenTest : HomeTest {
    static void TapAfter(double seconds, const char* button) {
        Run(seconds);
        Tap(button);
    }
    template<class Screen>
    static bool IsOpen() {
        const Ref<Screen> screen = Screens().GetUI<Screen>();
        return screen && screen->IsInstance();
    }
};

TEST_F(BattleScreenTest, NobodyWaitsForVideosThatThePhoneDoesNotHave) {
    for (bool videos : {true, false}) {
        host.videos = videos;
        Screens().Show<GiveGiftUI>();
        TapAfter(2, "btn_open");
        TapAfter(2, "btn_receive");
        if (videos) TapAfter(1.5, "btn_thanks");
        RunUntil([] { return !IsOpen<GiveGiftUI>() && Level().CurPlayState == State::StartUI; });
    }
    Screens().Refresh<ArenaUI>();
    EXPECT_FALSE(Screens().GetUI<ArenaUI>()->Get("btnShowADPop")->ActiveSelf());
    GameModule::LocalData()->DefeatState() = 1;
    Enter(8);
}

TEST_F(BattleScreenTest, DiamondsBuyASkillOnlyWhenItCanBeUsed) {
    Ref<LocalDataManager> save = GameModule::LocalData();
    save->diamondsNum() = 100;
    for (const auto& [id, tool] : save->dic_toolCount) tool->count = 0;
    Enter(16);
    Run(1);
    std::vector<int> diamonds;
    for (State state : {State::StartPlay, State::Running, State::Running}) { // a boss rises, then a double tap
        Level().CurPlayState = state;
        Tap(SkillControl::I().GetItem(0)->Get("btn_zshi"));
        diamonds.push_back(save->diamondsNum());
    }
    const int left = 100 - GameModule::Config().dicAllSkill.Get(1).diamondPrice;
    EXPECT_EQ(diamonds, std::vector({100, left, left}));
}

// After a defeat there, the player is offered more of them for a video.
TEST_F(BattleScreenTest, NeitherAnEarlierLevelNorAFestivalTakesASkillAway) {
    GameModule::LocalData()->SetUsedCommander(3);
    const Action earlier([] { Level().EnterEarlierLevel(10); }), festival([] {
        Level().SetCurLevel(GameModule::Config().dicCommander.Get(3).unlockLevel); // one skill in ordinary levels
        Level().EnterSpecialLevel(LevelControl::FestivalLevel, 99998, 1);
    });
    for (const Action& enter : {earlier, festival}) {
        enter();
        RunUntil([] { return Level().CurPlayState == State::Running; });
        Run(1);
        for (int skill : {0, 1, 2}) EXPECT_TRUE(SkillControl::I().GetItem(skill)->Get("btn_normal")->ActiveSelf());
        GoHome();
    }
}

// The shop would cover the first lesson, and the battle would go on below it.
TEST_F(BattleScreenTest, DiamondsAreSoldOnlyWhileTheBattleRuns) {
    Enter(8);
    Run(1);
    for (State state : {State::StartPlay, State::Running}) {
        Level().CurPlayState = state;
        Tap("imgDiamondInfo");
        EXPECT_EQ(Screens().GetUI("DiamondsBuyPopUI").Exists(), state == State::Running);
    }
    GoHome();
}

TEST_F(BattleScreenTest, ALevelStartsOnceHoweverOftenHelpIsRefused) {
    host.videos = true;
    Enter(8);
    Level().SetPlaySate(State::Defeat, false);
    GoHome();
    Level().SetPlaySate(State::Enter, false);
    RunUntil(&IsOpen<FailRewardUI>);
    Run(1);
    int starts = 0;
    MsgDispatcher::AddEventListener(Constant::Event::GamePlayState,
                                    [&](const Values& args) { starts += args[0].As<State>() == State::StartPlay; });
    TheWorld().Find("btn_exit")->Get<Button>()->Click();
    BackKey();
    RunUntil([] { return Level().CurPlayState == State::Running; });
    EXPECT_EQ(starts, 1);
}

TEST_F(BattleScreenTest, AnAdvertFollowsEverySecondVictory) {
    GameModule::Config().funcSettingConfig.ShowInsertADPerXLevel = 2;
    GameModule::ADHelper().firstLevel = 20;
    int adverts = 0;
    Token token =
        MsgDispatcher::AddEventListener(GameFramework::GlobalEventType::ShowInterst, [&](const Values&) { ++adverts; });
    std::vector<int> seen;
    for (int level : {20, 21, 22, 23}) {
        Enter(level);
        Level().SetPlaySate(State::Victory, false);
        Run(3);
        seen.push_back(adverts);
        GoHome();
    }
    MsgDispatcher::RemoveEventListener(GameFramework::GlobalEventType::ShowInterst, token);
    EXPECT_EQ(seen, (std::vector{1, 1, 2, 2}));
}

// Every second victory offers a video, and the finger goes where the button was last time.
TEST_F(BattleScreenTest, EachVictoryIsCollectedInTheSamePlace) {
    host.videos = true;
    for (int level : {20, 21}) {
        Enter(level);
        Level().SetPlaySate(State::Victory, false);
        Run(4);
        const Ref<Proj_tavriOverUI> victory = Screens().GetUI<Proj_tavriOverUI>();
        const bool hasVideo = victory->Get("go_special")->ActiveSelf();
        EXPECT_EQ(hasVideo, level == 20);
        Tap(victory->Get(hasVideo ? "btn_normalGold2" : "btn_normalGold")); // the other one
        EXPECT_FALSE(victory->Get<Button>("btn_moreGold")->Interactable()) << "nothing was collected";
        RunUntil([] { return Level().CurPlayState == State::StartUI && ShownPages() == "3"; });
        ClosePopups();
    }
}

// The lesson's hand moves between those numbers.
TEST_F(BattleScreenTest, ALessonWaitsForTheNumbersOfTheTowers) {
    std::vector<std::function<void()>> late;
    DelayLoads([&](std::function<void()> part) {
        Level().CurPlayState == State::StartPlay ? late.push_back(std::move(part)) : part();
    });
    Level().SetCurLevel(0);
    Level().SetPlaySate(State::Enter, false);
    RunUntil([] { return Level().CurPlayState == State::StartPlay; });
    Run(1);
    DelayLoads({});
    for (; !late.empty(); late.pop_back()) { // the last one comes first
        late.back()();
        Run(0.1);
        EXPECT_TRUE(!IsOpen<GuideUI>() || TowerAt(1).canvas());
    }
    RunUntil(&IsOpen<GuideUI>);
    GoHome();
}

// A call comes in during the second panel. The player returns from the pause screen, and is still reading.
TEST_F(BattleScreenTest, ALessonHoldsTheBattleUntilItHasBeenRead) {
    auto isPanelOpen = [] { return IsOpen<GuideUI>() && Screens().GetUI<GuideUI>()->Get("mainbg")->ActiveSelf(); };
    Level().SetCurLevel(6);
    Level().SetPlaySate(State::Enter, false);
    RunUntil(isPanelOpen);
    TapAfter(2, "OKBtn");
    Run(1);
    ASSERT_FALSE(isPanelOpen());
    MsgDispatcher::SendMessage(Constant::Event::UseIceOrUp);
    ASSERT_TRUE(isPanelOpen());
    Screens().Show<Proj_tavriPauseUI>();
    TapAfter(1, "RunBtn");
    EXPECT_EQ(Level().CurPlayState, State::Running);
    EXPECT_TRUE(GlobalData::IsGamePause());
    TapAfter(1, "OKBtn");
    EXPECT_FALSE(GlobalData::IsGamePause());
    GoHome(); // which ends the lesson
}

// Players who lose twice have used up their skills: the lesson used to send them to a video for each.
TEST_F(BattleScreenTest, ALessonPointsOnlyAtSkillsThatThePlayerHas) {
    for (bool owned : {false, true}) {
        for (const auto& [id, tool] : GameModule::LocalData()->dic_toolCount) tool->count = owned;
        Level().SetCurLevel(6);
        Level().SetPlaySate(State::Enter, false);
        RunUntil(&IsOpen<GuideUI>);
        for (int skill = 0; skill < 3; ++skill) {
            TapAfter(2, "OKBtn");
            EXPECT_EQ(Screens().GetUI<GuideUI>()->Get("guideHand")->ActiveSelf(), owned) << skill;
            GuideControl::I().EnterNextStage();
        }
        GoHome();
    }
}

// However long the player takes: a tower that was hit couldn't send anybody until the lesson is over.
TEST_F(BattleScreenTest, NobodyAttacksWhoLearnsToFillATower) {
    Level().SetCurLevel(2);
    Level().SetPlaySate(State::Enter, false);
    RunUntil(&IsOpen<GuideUI>);
    TapAfter(2, "OKBtn");
    for (int turn = 0; turn < 100; ++turn) AICampController::I().Step(30);
    for (const Tower* foe : Level().GetCampAllTower(2)) EXPECT_EQ(foe->CurLineNum(), 0);
    GoHome();
}

// Without a line there is nothing to cut in the next lesson, and the other towers stay hidden until it is cut.
TEST_F(BattleScreenTest, APauseInTheFirstLessonDoesNotLetThePlayerCutItsRoad) {
    Level().SetCurLevel(0);
    Level().SetPlaySate(State::Enter, false);
    RunUntil(&IsOpen<GuideUI>);
    TapAfter(2, "OKBtn");
    const Vec3 mine = TowerAt(1).V3_pos(), other = TowerAt(2).V3_pos(), across(0.3f, 0, 0);
    Drag(mine, other);
    Screens().Show<Proj_tavriPauseUI>();
    TapAfter(1, "RunBtn");
    Drag((mine + other) / 2 - across, (mine + other) / 2 + across);
    EXPECT_EQ(TowerAt(1).CurLineNum(), 1);
    GoHome();
}

// As when a phone is unfolded or turned during the battle.
TEST_F(BattleScreenTest, TowersKeepTheirNumbersOnADisplayThatChanges) {
    Enter(3);
    Run(1);
    for (auto [width, height] : {std::pair(880, 960), {540, 1200}, {540, 960}}) {
        TheScreen().Open(Surface::None, width, height);
        Run(0.1);
        EXPECT_EQ(GameControl::I().SceneRoot->Scene_game->transform.LocalScale().x, width == 880 ? 1.2f : 1) << "land";
        for (const Tower* tower : Level().GetCampAllTower(0)) {
            const float x = GameControl::I().GameCamera->WorldToScreen(tower->V3_pos()).x;
            const Ref<SceneObject> number = TowerAt(tower->IndexID()).canvas()->Display();
            EXPECT_NEAR(Screens().UICamera->WorldToScreen(number->transform.Position()).x, x, 2) << width;
            EXPECT_NEAR(x, static_cast<float>(width) / 2, 0.42f * static_cast<float>(width)) << "still to be seen";
        }
    }
}

// Starting again stops the sounds of the last try, but not the click.
TEST_F(BattleScreenTest, EachButtonThatStartsTheLevelAgainClicks) {
    Enter(8);
    for (const char* screen : {"Proj_tavriPlayUI", "Proj_tavriPauseUI", "Proj_tavriFailUI"}) {
        RunUntil([] { return Level().CurPlayState == State::Running; });
        if (screen == std::string("Proj_tavriPauseUI")) Screens().Show<Proj_tavriPauseUI>();
        if (screen == std::string("Proj_tavriFailUI")) Level().SetPlaySate(State::Defeat, false);
        Run(3);
        Tap(Screens().GetUI(screen)->Get("btn_again"));
        RunUntil([] { return IsHeard("button01"); });
    }
}

TEST_F(BattleScreenTest, TheAnalyticsHearThatALevelWasLeft) {
    ScriptedHost phone;
    SdkServices::Connect();
    Enter(8);
    Screens().Show<Proj_tavriPauseUI>();
    TapAfter(1, "btn_home");
    RunUntil([] { return Level().CurPlayState == State::StartUI; });
    phone.calls.clear();
    Run(40);
    for (const std::string& call : phone.calls) EXPECT_EQ(call.find("level_gaming"), std::string::npos) << call;
    SetHost(&host);
}

TEST_F(BattleScreenTest, TheSkillsMakeRoomForABannerThatComesLate) {
    ScriptedHost phone;
    SdkServices::Connect();
    Enter(8);
    Run(2);
    phone.answers["getBannerSizeScale"] = 0.1f;
    Run(1.5);
    for (const char* level : {"the first level", "the next one, as its bars come in"}) {
        const Ref<SkillUI> skills = Screens().GetUI<SkillUI>();
        const Ref<SceneObject> sign = Screens().GetUI("Proj_tavriPlayUI")->Get("low"); // at the commander's feet
        const float height = skills->rectTransform().Size().y * 0.1f + 10;
        EXPECT_NEAR(skills->Get("commandRoot")->Parent()->transform.Rect().AnchoredPosition().y, height, 0.1f) << level;
        EXPECT_NEAR(sign->transform.Rect().AnchoredPosition().y, height, 0.1f) << level;
        Tap("btn_again");
        RunUntil([] { return Screens().GetUI("Proj_tavriPlayUI") && Level().CurPlayState == State::Running; });
        Run(0.3);
    }
    SetHost(&host);
}

// With a banner, or when the phone is unfolded, the hand used to start where the skill had been before.
TEST_F(BattleScreenTest, TheFingerOfALessonGoesWithTheSkills) {
    ScriptedHost phone;
    SdkServices::Connect();
    Level().SetCurLevel(6);
    Level().SetPlaySate(State::Enter, false);
    RunUntil(&IsOpen<GuideUI>);
    auto hand = [] { return Screens().GetUI<GuideUI>()->Get("guideHand")->transform.Position(); };
    auto skill = [](int place) { return SkillControl::I().GetItem(place)->transform().Position(); };
    TapAfter(2, "OKBtn");
    for (int width : {880, 440}) {
        TheScreen().Open(Surface::None, width, 960);
        Run(0.1);
        EXPECT_LT(Distance(hand(), skill(0)), 0.01f) << width;
    }
    MsgDispatcher::SendMessage(Constant::Event::UseIceOrUp);
    TapAfter(2, "OKBtn");
    MsgDispatcher::SendMessage(Constant::Event::UseFireOrDown);
    TapAfter(2, "OKBtn");
    Run(0.5);
    phone.answers["getBannerSizeScale"] = 0.1f;
    Run(1.5);
    for (int i = 0; i < 50; ++i) {
        Run(0.05);
        EXPECT_GE(hand().y, skill(2).y - 0.01f);
    }
    GoHome();
    SetHost(&host);
}

}

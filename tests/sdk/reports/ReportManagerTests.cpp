#include "framework/core/GameFrameWorkMono.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/reports/ReportManager.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

struct ReportTest : SdkTest {
    Ref<ReportManager> reports = ReportManager::Instance();
    ~ReportTest() override { EventReports::useReportType = UseReportType::ALL; }

    // What has been sent since the last time: the events with records as "game_fail 45", with their duration, or their text.
    std::vector<std::string> Sent() {
        std::vector<std::string> sent;
        for (const std::string& call : std::exchange(host.calls, {})) {
            if (!call.starts_with("onNewEvent(")) continue;
            std::size_t comma = call.find(',');
            Json record = Json::Parse(std::string_view(call).substr(comma + 1, call.size() - comma - 2));
            std::string text = call.substr(11, comma - 11);
            if (record.Has("_duration")) text += " " + record["_duration"].ToText();
            if (record.Has("login_uid")) text += " " + record["login_uid"].ToText();
            sent.push_back(text);
        }
        return sent;
    }
    using Texts = std::vector<std::string>;
    template<class T>
    T& Event(int level = 3) {
        T& event = reports->GetNewReportJsonData<T>();
        event.mode_level = level;
        return event;
    }
    void Pause(bool paused) {
        MsgDispatcher::SendMessage(GlobalEventType::NewGamePause, {paused, PauseSource::AppFocus});
    }
    void Focus(bool focused) { MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {focused}); }
    // Plays in frames of half a second.
    void Play(int seconds) { Run(seconds, 0.5); }
};

TEST_F(ReportTest, TimesALevelOverFailAndRevival) {
    reports->NewReportGameStart(Event<game_start>(), 3);
    Play(45);
    reports->NewReportGameFail(Event<game_fail>(), 3);
    Play(20);
    reports->NewReportGameRevive(Event<game_revive>());
    Play(10);
    reports->NewReportGameComplete(Event<game_complete>(), 3);
    EXPECT_EQ(Sent(), (Texts{"game_start", "level_gaming 30", "level_gaming 15", "game_fail 45", "game_revive 45",
                             "level_gaming 10", "game_complete 55"}));
}

TEST_F(ReportTest, TellsMistakesInPlaceOfWrongReports) {
    reports->NewReportGameProgress(Event<game_progress>());
    reports->NewReportGameRevive(Event<game_revive>());
    reports->NewReportGameContinue(Event<game_continue>());
    reports->NewReportGameSkip(Event<game_skip>());
    EXPECT_EQ(Sent(), (Texts{"login_nethttperror 上报不合规：关卡未开始LvNoStart",
                             "login_nethttperror 上报不合规：复活必须在失败上报后面",
                             "login_nethttperror 上报不合规：继续上报 状态不对[LvNoStart]", "game_skip 0"}));
}

TEST_F(ReportTest, FollowsThePausesOfTheApplication) {
    reports->NewReportGameStart(Event<game_start>(), 3);
    Play(5);
    Focus(false);
    Pause(true);
    Play(5);
    Focus(true);
    Pause(false);
    Play(5);
    EXPECT_EQ(Sent(), (Texts{"game_start", "game_background 5", "level_gaming 5", "game_pause 5", "game_foreground 5",
                             "game_continue 5"}));

    // While the game itself has paused the level, pauses of the application don't affect it.
    reports->NewReportGamePause(Event<game_pause>());
    Pause(true);
    Pause(false);
    reports->NewReportGameContinue(Event<game_continue>());
    EXPECT_EQ(Sent(), (Texts{"level_gaming 5", "game_pause 10", "game_continue 10"}));

    reports->NewReportGameQuit();
    Pause(true);
    Focus(false);
    EXPECT_EQ(Sent(), Texts{"game_pause 10"});
}

// An advert that only takes the focus comes between a victory and its report.
TEST_F(ReportTest, ALevelIsWonBelowAnAdvertToo) {
    reports->NewReportGameStart(Event<game_start>(), 3);
    Play(5);
    Pause(true);
    reports->NewReportGameComplete(Event<game_complete>(), 3);
    Pause(false);
    EXPECT_EQ(Sent(), (Texts{"game_start", "level_gaming 5", "game_pause 5", "game_complete 5"}));
}

TEST_F(ReportTest, CountsGamesModesAndLevels) {
    reports->StartReruRiza();
    EXPECT_EQ(host.calls, (Texts{"onEventOnlyOnce(playpeople,TestGame,1)",
                                 R"(onNewEventOnlyOnce(start_first,{"game_total":1,"game_name":"TestGame"}))",
                                 R"(onNewEvent(start,{"game_name":"TestGame"}))"}));
    host.calls.clear();
    reports->StartGameModel(ReruRizaModel::LevelModel);
    EXPECT_EQ(AdsManager::Instance()->GameName, "TestGame,LevelModel");
    reports->StartLevel(7);
    reports->OverLevel(7, true);
    EXPECT_EQ(host.calls,
              (Texts{"onEventOnlyOnce(playpeople_TestGame,LevelModel,1)",
                     R"(onNewEvent(mode_start,{"mode_name":"LevelModel","game_name":"TestGame"}))",
                     "onEvent(starttimes,TestGame)", "onEvent(starttimes_TestGame,LevelModel)",
                     "onEvent(levelstarttimes_TestGame,7)", "onEventOnlyOnce(levelFirststarttimes_TestGame,7,1)",
                     "onEvent(overtimes,TestGame)", "onEvent(overtimes_TestGame,LevelModel)",
                     "onEvent(levelovertimes_TestGame,7)", "onEventOnlyOnce(levelFirstovertimes_TestGame,7,1)"}));

    // The last piece of time goes to the mode that is being left. Frames with the application away don't count.
    host.calls.clear();
    Play(12);
    Run(5, 5);
    reports->StartGameModel("None");
    EXPECT_EQ(host.calls.at(0),
              R"(onNewEvent(mode_gaming,{"mode_name":"LevelModel","_duration":12,"game_name":"TestGame"}))");
    EXPECT_EQ(host.calls.at(1), "onEventDuration(playtime_TestGame,LevelModel,12000)");
    host.calls.clear();
    Play(18);
    EXPECT_EQ(host.calls.at(0), "onEventDuration(playtime,TestGame,30000)");

    reports->StartGameModel("Party");
    EXPECT_EQ(AppSetting::reruRizaModel, ReruRizaModel::Customize);
    reports->StartGameModel("");
    EXPECT_EQ(AppSetting::reruRizaModelName, "Party");
}

// A game's end empties the message bus; the next start listens again, and once only.
TEST_F(ReportTest, ListensAgainAfterAChangeOfGames) {
    for (bool busIsEmptied : {true, false}) {
        MsgDispatcher::SendMessage(GlobalEventType::ReruRizaExitLogic);
        if (busIsEmptied) MsgDispatcher::ClearEvent();
        KZQSDKManager::InitSDK();
        reports->NewReportGameStart(Event<game_start>(), 1);
        Sent();
        Focus(false);
        EXPECT_EQ(Sent(), Texts{"game_background 0"});
    }
}

TEST_F(ReportTest, CountsGuidesOverRestarts) {
    reports->NewReportGuideSkip(5, "Home", 2);
    StartProgram();
    ReportManager::Instance()->NewReportGuideComplete(5, "Home", 2);
    EXPECT_EQ(
        host.Count(R"(onNewEvent(guide_complete,{"guide_id":"5","guide_count":2,"mode_name":"Home","mode_level":2,)"
                   R"("game_name":"TestGame"}))"),
        1u);
    EXPECT_EQ(ReadFile(UserData() + "TestGameCashData.txt"),
              R"({"StartguideCount":[],"CompleteguideCount":[{"guideId":5,"count":2}],"OnceReportKeys":[],)"
              R"("RemoveAdsState":0,"OnceReportEvent":[],"EventReportQueue":[],"EventReportFailQueue":[]})");
}

struct LevelOne : AFReportBaseData {
    int level = 1;
};
BOOST_DESCRIBE_STRUCT(LevelOne, (AFReportBaseData), (level))

TEST_F(ReportTest, SendsTheKindsThatAreSwitchedOn) {
    auto reportAll = [&] {
        host.calls.clear();
        reports->ReportEvent("key", "label", 0);
        reports->ReportEvent("key", "label", 2);
        reports->ReportVideo("1");
        reports->ReportVideo("nothing");
        reports->NewReportOpenUI("ShopUI", "", "", "");
        reports->ReportLoginUserIDChange("", "12");
        LevelOne level;
        level.att = false;
        reports->ReportAttEvent(level);
        return host.calls;
    };
    Texts old = {"onEvent(key,label)", "onEvent(key,label,2)", "onEvent(videoalive,TestGame)"};
    Texts records = {
        R"(onNewEvent(ui_open,{"ui_name":"ShopUI","game_name":"TestGame"}))",
        R"(onNewEvent(login_userid_change,{"login_lastuid":"空","login_uid":"12","game_name":"TestGame"}))"};
    std::string attribution = R"(onNewEvent(LevelOne,{"level":1,"att":true}))";
    auto join = [&](Texts texts) {
        texts.push_back(attribution);
        return texts;
    };
    Texts all = old;
    all.insert(all.end(), records.begin(), records.end());
    EXPECT_EQ(reportAll(), join(all));
    EventReports::useReportType = UseReportType::OldReport;
    EXPECT_EQ(reportAll(), join(old));
    EventReports::useReportType = UseReportType::NewReport;
    EXPECT_EQ(reportAll(), join(records));
}

}
}

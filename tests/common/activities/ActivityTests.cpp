#include "common/activities/ActivityExtend.hpp"
#include "common/activities/ActivityServerData.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsControl.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/TimeHelper.hpp"
#include "support/LogRecorder.hpp"
#include "support/ScreenTest.hpp"
#include <gmock/gmock.h>

namespace CommonGameModule::Activity {
namespace {

using testing::ElementsAre;
constexpr int Season = 101, Chest = 102, Gift = 103, Wins = 500;
constexpr const char* Table = R"(online {"Datas": [
    {"id": 101, "uniqueId": "1", "activityName": {"key": "Season"}, "open": 1, "btnPriority": 2, "noticeAutoPop": 1,
     "launchPopType": 3, "noticeDes": {"key": "Wins {1}, {0}"},
     "noticeType": [10000, 500], "noticeParams": ["20240101010000", "0"],
     "launchType": [10000], "launchParams": ["20240101020000"], "overType": [500], "overParams": ["3"],
     "closeType": [10000], "closeParams": ["20240103000000"]},
    {"id": 102, "parentActivityID": [101], "activityName": {"key": "Chest"}, "open": 1},
    {"id": 103, "open": 1, "btnPriority": 1, "noticeAutoPop": 1, "popPriority": 1,
     "launchType": [500, 500], "launchParams": ["5"]},
    {"id": 101, "open": 0}]})";

std::vector<std::string> calls;

template<int Id>
struct TestActivity : ActivityBase {
    static constexpr ActivityControlRegister Mark{Id};
    void Call(const char* hook) { calls.push_back(hook + std::to_string(Id)); }
    void OnCreate() override { Call("Create"); }
    void OnDataRefresh() override { Call("Refresh"); }
    void OnWarmUp() override { Call("WarmUp"); }
    void OnDataReset() override { Call("Reset"); }
    void OnOver() override { Call("Over"); }
    void Update() override {}
    void OnDispose() override { Call("Dispose"); }
};

struct SeasonNoticeUI : BaseUI {
    std::string UIPath() const override { return "Test/NoticeUI"; }
};
struct GiftNoticeUI : SeasonNoticeUI {};
struct SeasonUI : SeasonNoticeUI {};

struct ActivityTest : ScreenTest {
    struct OnlineHost : LoginHost {
        std::string table = Table;
        std::string GetOnlineConfigParams(const std::string&) override { return table; }
    } online;
    Ref<Button> button = NewObject("Season")->Add<Button>();
    Ref<engine::Text> text = NewObject("Text")->Add<engine::Text>();

    ActivityTest() {
        static const bool added = [] {
            ActivityClasses::Add<TestActivity<Chest>, TestActivity<Season>, TestActivity<Gift>>();
            UIModule::AddClasses<SeasonNoticeUI, GiftNoticeUI, SeasonUI>();
            return true;
        }();
        EXPECT_TRUE(added);
        SetHost(&online);
        AddScreen("Test/NoticeUI", {});
        OpenUI();
        At(0);
    }
    ~ActivityTest() override { FollowSystemClock(); }

    void Start() {
        calls.clear();
        GameStatisticsControl::I().OnInit();
        ActivityControl::I().Init();
    }
    void Restart() {
        DataManagerPool::Instance().OnRelease();
        GameFrameEntry::disposableActions();
        Start();
    }
    static void At(double hour) {
        SetLocalNow(Date(2024, 1, 1).AddHours(hour));
        CommonMsgDispatcher::SendMessage("10000");
    }
    static ActivityItemData& Record(int id = Season) { return *ActivityControl::I().GetItemData(id); }
    static bool IsOpen(const char* name) { return ui().GetUI(name) != nullptr; }
    void RunFrames(int count) {
        while (count-- > 0) Frame();
    }
};

TEST_F(ActivityTest, GoesThroughItsStatesAndStaysThereOverRestarts) {
    ActivityExtend::BindActivity(Season, button, text);
    ActivityExtend::BindActivity(Season, button, text);
    Start();
    auto expect = [&](ActivityState state, bool showsButton, const std::string& shown) {
        for (bool restarted : {false, true}) {
            if (restarted) Restart();
            EXPECT_EQ(Record().state, state) << restarted;
            EXPECT_EQ(button->Node().ActiveSelf(), showsButton) << restarted;
            EXPECT_EQ(text->Node().ActiveSelf() ? text->GetText() : "", shown) << restarted;
        }
    };
    text->Node().SetActive(false);
    expect(ActivityState::Close, false, "");
    At(1.5);
    expect(ActivityState::Notice, true, "Wins 0, 00h30m00s");
    std::int64_t announced = Record().WarmTimeStamp;
    EXPECT_EQ(announced, TimeHelper::ToTimestampLong(LocalNow()));
    At(2);
    EXPECT_THAT(calls, testing::Contains("Reset101"));
    expect(ActivityState::Launch, true, "");
    EXPECT_EQ(Record().LaunchTimeStamp, announced + 1'800'000);
    GameStatisticsExpansion::AddEventCount(Wins, 3);
    EXPECT_EQ(calls.back(), "Over101");
    expect(ActivityState::Over, true, "");
    At(48);
    expect(ActivityState::Close, false, "");
}

// The whole notice passed while the game was closed.
TEST_F(ActivityTest, CatchesUpWithWhatItMissed) {
    Start();
    Restart();
    At(3);
    EXPECT_EQ(Record().state, ActivityState::Launch);
    EXPECT_EQ(Record().LaunchTimeStamp, TimeHelper::ToTimestampLong(LocalNow()));
    EXPECT_EQ(Record().WarmTimeStamp, 0);
    EXPECT_EQ(ActivityControl::I()
                  .GetActivity<ActivityBase>(Season)
                  ->GetChildActivity<TestActivity<Chest>>(Chest)
                  ->data->state,
              ActivityState::Launch);
    // A condition without its value is never met.
    GameStatisticsExpansion::AddEventCount(Wins, 9);
    EXPECT_EQ(Record(Gift).state, ActivityState::Notice);

    online.table = engine::Replace(Table, R"("uniqueId": "1")", R"("uniqueId": "2")");
    Restart();
    EXPECT_EQ(std::ranges::count(calls, "Refresh101"), 1);
}

TEST_F(ActivityTest, OpensItsScreensOneAfterTheOther) {
    ActivityExtend::BindPopUI<SeasonNoticeUI, SeasonUI>(Season);
    ActivityExtend::BindPopUI<GiftNoticeUI, ActivityExtend::NoUI>(Gift);
    At(1);
    Start();
    RunFrames(10);
    EXPECT_TRUE(IsOpen("GiftNoticeUI"));
    EXPECT_FALSE(IsOpen("SeasonNoticeUI"));
    ui().GetUI("GiftNoticeUI")->CloseSelf();
    RunFrames(10);
    EXPECT_TRUE(IsOpen("SeasonNoticeUI"));
    ui().GetUI("SeasonNoticeUI")->CloseSelf();
    RunFrames(10);
    EXPECT_FALSE(IsOpen("SeasonNoticeUI"));

    At(2);
    ActivityControl::I().ActivityPopLaunchUI(1);
    EXPECT_FALSE(IsOpen("SeasonUI"));
    ActivityControl::I().ActivityPopLaunchUI(3);
    EXPECT_TRUE(IsOpen("SeasonUI"));
}

TEST_F(ActivityTest, KeepsTheBundledTableWhenTheOnlineOneIsBroken) {
    AddBundle("data/config", {});
    for (const char* broken : {"no table", "{\"Datas\": [}", "{\"Datas\": []}", "{}"}) {
        online.table = broken;
        LogRecorder log;
        Start();
        EXPECT_TRUE(log.Has("can't be used")) << broken;
        GameFrameEntry::disposableActions();
    }
}

struct ServerRecords : ActivityNetStrategyBase {
    void InitData(Loaded loaded) override {
        ActivityData data;
        data.datas.emplace_back().id = Season;
        data.datas[0].state = ActivityState::Launch;
        loaded(data);
    }
};

struct ServerTables : ConfigLoaderBase {
    void Load(Action callback) override {
        PubActivityConfig& row = ActivityConfigMgr::I().activityDic[Season];
        row.id = Season;
        row.open = 1;
        DataManagerPool::Instance().GetModel<ActivityManager>()->strategy = std::make_unique<ServerRecords>();
        callback();
    }
    void Release() override { calls.push_back("Release"); }
};

TEST_F(ActivityTest, AnOnlineVersionBringsItsOwnTablesAndRecords) {
    GlobalData::UseGameCollectionNetVersion = true;
    ActivityConfigMgr::I().loader = std::make_unique<ServerTables>();
    Start();
    GlobalData::UseGameCollectionNetVersion = false;
    EXPECT_EQ(Record().state, ActivityState::Launch);
    EXPECT_FALSE(ActivityControl::I().GetItemData(Gift));
    GameFrameEntry::disposableActions();
    EXPECT_EQ(calls.back(), "Release");
}

TEST_F(ActivityTest, ReadsConditions) {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    PubActivityConfig& row = tables.activityDic[7];
    row.id = 7;
    row.launchType = {10002, 10002, 10002, 10002, 10000};
    row.launchParams = {"12", "7_12", "7_x", "7_1_2", "2024"};
    ActivityItemData record;
    record.id = 7;
    std::vector<std::pair<int, std::int64_t>> read;
    for (const Condition& each : record.Conditions(ActivityState::Launch)) read.emplace_back(each.key, each.value);
    EXPECT_THAT(read, ElementsAre(std::pair(10002, 12), std::pair(7, 12), std::pair(10002, 0), std::pair(10002, 0),
                                  std::pair(10000, 0)));
    tables.Dispose();
}

TEST_F(ActivityTest, ReadsServerAnswersThatAreNoRefusal) {
    EXPECT_EQ(ResponseData<ActivityConfigData>(R"({"code": 0, "data": [{"id": 7}]})")->data[0].id, 7);
    EXPECT_FALSE(ResponseData<ActivityConfigData>(R"({"code": 3, "data": []})"));
    EXPECT_FALSE(ResponseData<ActivityConfigData>("<html>"));
}

TEST_F(ActivityTest, SavesOnlyWhatHasChanged) {
    Start();
    DataManagerPool::Instance().SaveData();
    const std::int64_t saved = ActivityControl::I().offLineTime();
    At(0.5);
    DataManagerPool::Instance().SaveData();
    EXPECT_EQ(ActivityControl::I().offLineTime(), saved);
    At(1);
    DataManagerPool::Instance().SaveData();
    EXPECT_GT(ActivityControl::I().offLineTime(), saved);
}

}
}

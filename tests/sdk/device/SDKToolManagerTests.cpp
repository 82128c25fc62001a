#include "engine/data/Json.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/TimeHelper.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

struct SDKToolManagerTest : SdkTest {
    Ref<SDKToolManager> tools = SDKToolManager::Instance();
};

TEST_F(SDKToolManagerTest, CallsTheHostAndTellsTheLog) {
    GlobalData::Vibration = 1;
    host.answers = {{"isAppInstalled", false}, {"getClipboardMsg", "abc"}, {"getServerTimeStatic", std::int64_t(5)}};
    struct Case {
        std::function<void(SDKToolManager&)> use;
        std::string call, line;
    };
    using Tools = SDKToolManager;
    const Case cases[] = {
        {[](Tools& t) { t.ShowExitDialog(); }, "showExitDialog", "showExitDialog: "},
        {[](Tools& t) { t.VibrateStatic_Override(50, 2); }, "vibrateStatic(50,2)",
         "vibrateStatic: milliseconds[50]shakeLevel[2]"},
        {[](Tools& t) { t.IsAppInstalled(3); }, "isAppInstalled(3)", "isAppInstalled:: id[3] 返回值为：[False]"},
        {[](Tools& t) { t.GetClipboardMsg(); }, "getClipboardMsg", "getClipboardMsg::  返回值为：[abc]"},
        {[](Tools& t) { t.GetServerTimeStaticZeroZone(); }, "getServerTimeStatic",
         "getServerTimeStatic::  返回值为：[5]"},
        {[](Tools& t) { t.ShowUnionGameStatic(2, "G"); }, "showUnionGameStatic(2,G)",
         "showUnionGameStatic: gameType[2]gameName[G]"},
        {[](Tools& t) { t.RedeemOffCodeStatic("7", "code"); }, "redeemOffCodeStatic(7,code)",
         "redeemOffCodeStatic: InfoId[7]CdkCode[code]"},
        {[](Tools& t) { t.CreateNotify({.notifyId = "1", .content = "Come", .repeatType = 2}); },
         R"(gameShowDelayNotify({"notifyId":"1","content":"Come","startTimeStr":null,"repeatType":2,)"
         R"("endTimeStr":null,"title":null,"imgUrl":null,"mParams":null}))",
         "gameShowDelayNotify: jsonStr["},
        {[](Tools& t) { t.PlayEffect("a.wav", false, 1.5f, 0, 1); }, "playEffect(a.wav,False,1.5,0,1)", ""},
        {[](Tools& t) { t.StopEffect(4); }, "stopEffect(4)", ""},
    };
    for (const Case& each : cases) {
        LogRecorder log;
        host.calls.clear();
        each.use(*tools);
        EXPECT_EQ(host.calls, std::vector{each.call});
        EXPECT_EQ(log.Has("调用安卓" + each.line), !each.line.empty()) << each.call;
    }

    GlobalData::Vibration = 0;
    host.calls.clear();
    tools->VibrateStatic_Override(50, 2);
    EXPECT_TRUE(host.calls.empty());
}

// The phone finds its methods by these types.
TEST_F(SDKToolManagerTest, PassesTheTypesThatTheHostKnows) {
    GlobalData::Vibration = 1;
    int seen = 0;
    host.replies["vibrateStatic"] = [&](const Values& values) {
        seen += values[0].Is<std::int64_t>() && values[1].Is<int>();
    };
    host.replies["playEffect"] = [&](const Values& values) {
        seen += values[0].Is<std::string>() && values[1].Is<bool>() && (values.size() == 2 || values[4].Is<float>());
    };
    tools->VibrateStatic_Override(50, 2);
    tools->PlayEffect("a.wav", true);
    tools->PlayEffect("a.wav", true, 1, 0, 1);
    EXPECT_EQ(seen, 3);
}

TEST_F(SDKToolManagerTest, BringsTheServersTimeToTheGamesClock) {
    for (auto [hosts, games] : std::initializer_list<std::pair<std::int64_t, std::int64_t>>{
             {0, 0}, {28'800'000, 0}, {1'700'000'000'000, 1'699'971'200'000}, {1, -28'799'999}}) {
        host.answers["getServerTimeByServerTimeZoneStatic"] = hosts;
        EXPECT_EQ(Host().GetServerTimeByServerTimeZone(), games);
    }
}

// Right after a start there is no server time. If the phone's own day counted until then, each start would bring new
// tasks, and even another season if the phone's date is wrong by weeks.
TEST_F(SDKToolManagerTest, KnowsTheServersTimeZone) {
    constexpr std::int64_t hour = 3'600'000;
    SetLocalNow(Date(2026, 7, 1, 18));
    const std::int64_t phone = TimeHelper::ToTimestampLong(LocalNow());
    auto told = [&](std::int64_t hosts) {
        host.answers["getServerTimeByServerTimeZoneStatic"] = hosts;
        return tools->GetServerTimeByServerTimeZone();
    };
    for (std::int64_t ahead : {7 * hour, -13 * hour, 40 * 24 * hour}) {
        EXPECT_EQ(told(phone + ahead + SDKToolManager::ServerTimeDifference), phone + ahead);
        EXPECT_EQ(told(0), phone + ahead);
    }
    told(SDKToolManager::ServerTimeDifference); // a host that has no time, but adds its zone
    EXPECT_EQ(told(0), phone + 40 * 24 * hour);

    const std::int64_t zone = LocalZone();
    setenv("TZ", "Tokyo-9", 1); // the player flies there
    tzset();
    SetLocalNow(LocalNow().AddMilliseconds(LocalZone() - zone));
    EXPECT_EQ(told(0), phone + 40 * 24 * hour);

    ThePreferences().Set("ServerUtcZone", {}); // the first start after an update
    ThePreferences().Set("ServerZone", 4 * (7 - 9));
    EXPECT_EQ(told(0), phone - zone + 7 * hour);
    unsetenv("TZ");
    tzset();
    FollowSystemClock();
}

TEST_F(SDKToolManagerTest, HandsAnswersToTheLastWhoAsked) {
    std::vector<std::string> got;
    auto take = [&](const char* name) { return [&got, name](const std::string& text) { got.push_back(name + text); }; };
    tools->FileSelector("png", take("first "));
    tools->FileSelector("png", take("second "));
    host.Answer("serverFileSelectorCallBack", R"({"path":"/a.png"})");
    tools->createQRcodeAsyncStatic_Override("x", 9, 9, 0, take("code "));
    host.Answer("createQRcodeCallback", R"({"path":1})");
    tools->CheckSensitiveWordByUrlStatic_M("x", take("words "));
    host.Answer("checkSensitiveWordCallback", R"({"word":"a,b"})");
    host.Answer("checkSensitiveWordCallback", "nonsense");
    EXPECT_EQ(got, (std::vector<std::string>{"second /a.png", R"(code {"path":1})", "words a,b", "words "}));

    std::vector<std::pair<int, int>> states;
    host.Answer("showPhotoCameraAuthorizationCallback", R"({"type":1})"); // nobody asked
    tools->ShowPhotoCameraAuthorizationStatic_Override(1, [&](int type, int state) {
        states.push_back({type, state});
    });
    host.Answer("showPhotoCameraAuthorizationCallback", R"({"type":"2","result":1})");
    host.Answer("showPhotoCameraAuthorizationCallback", R"({"type":"camera"})");
    EXPECT_EQ(states, (std::vector<std::pair<int, int>>{{2, 1}, {0, 0}}));
}

TEST_F(SDKToolManagerTest, LetsAReceiverAskAnew) {
    std::string got;
    tools->FileSelector("png", [&got, tools = tools, wanted = std::string("a picture, not ")](const std::string& path) {
        tools->FileSelector("png", [&got](const std::string& next) { got += next; });
        got += wanted + path + "; ";
    });
    host.Answer("serverFileSelectorCallBack", R"({"path":"a.txt"})");
    host.Answer("serverFileSelectorCallBack", R"({"path":"a.png"})");
    EXPECT_EQ(got, "a picture, not a.txt; a.png");
}

TEST_F(SDKToolManagerTest, TellsAboutGiftCodes) {
    std::vector<std::string> told;
    tools->CDKActivityInfo.Add([&](int code, const std::optional<std::vector<CDKActivity>>& list) {
        told.push_back(std::to_string(code) + (list ? ToJson(*list) : " none"));
    });
    tools->VerifyCdk.Add([&](int code, const std::optional<CDKInfo>& info) {
        told.push_back(std::to_string(code) + (info ? info->name + std::to_string(info->status) : " none"));
    });
    auto take = [&](int code, const std::string& msg) { told.push_back(std::to_string(code) + msg); };
    tools->GenerateCdk.Add(take);
    tools->OffCodeCdk.Add(take);
    const struct {
        const char *answer, *text, *told; // "" for nothing
    } cases[] = {
        {"redeemGetAllInfoCallback", R"({"code":1,"msg":"[{\"id\":\"3\",\"name\":\"May\"},7]"})",
         R"(1[{"id":3,"name":"May"},{"id":0,"name":""}])"},
        {"redeemGetAllInfoCallback", R"({"code":1,"msg":"[]"})", "1[]"},
        {"redeemGetAllInfoCallback", R"({"code":1,"msg":"{}"})", ""},
        {"redeemGetAllInfoCallback", R"({"code":2,"msg":"[]"})", "2 none"},
        {"redeemGetAllInfoCallback", "", "0 none"},
        {"redeemVerifyCodeCallback", R"({"code":"1","msg":"{\"name\":\"Gift\"}"})", "1Gift0"},
        {"redeemVerifyCodeCallback", R"({"code":2})", "2 none"},
        {"redeemGetCodeCallback", R"({"code":1,"msg":"ABC"})", "1ABC"},
        {"redeemOffCodeCallback", R"({"code":5,"msg":"used"})", "5used"},
    };
    for (const auto& each : cases) {
        told.clear();
        host.Answer(each.answer, each.text);
        EXPECT_EQ(Join(told, "|"), each.told) << each.answer << each.text;
    }
}

TEST_F(SDKToolManagerTest, WarnsOfABuildForTests) {
    const struct {
        bool debug, package, warns;
    } cases[] = {{true, false, true}, {false, false, false}, {true, true, false}};
    for (const auto& each : cases) {
        host.answers["isDebugVersion"] = each.debug;
        AppSetting::IsVersionPackage = each.package;
        std::size_t toasts = 0;
        host.replies["showToast"] = [&](const Values&) { ++toasts; };
        StartProgram();
        EXPECT_EQ(toasts, each.warns);
        EXPECT_EQ(GlobalData::IsReleaseVersion(), !each.debug || each.package);
    }
}

TEST_F(SDKToolManagerTest, DoesNothingWhileTheSdkIsIgnored) {
    AppSetting::IsIgnoreSDK = true;
    StartProgram();
    tools = SDKToolManager::Instance();
    EXPECT_TRUE(tools->IsDebugVer);
    EXPECT_FALSE(tools->IsGameHomeOwnEngine());
    EXPECT_EQ(tools->GetNotifyParams().CM_TYPE, "");
    LogRecorder log;
    EXPECT_EQ(tools->GetEffectsVolume(), 0);
    EXPECT_TRUE(log.Has("调用代理层getEffectsVolume: 结果为:[0]"));
    EXPECT_FALSE(log.Has("调用安卓"));
    EXPECT_TRUE(host.calls.empty());
}

}
}

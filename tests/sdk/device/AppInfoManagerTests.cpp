#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

struct AppInfoManagerTest : SdkTest {
    Ref<AppInfoManager> info = AppInfoManager::Instance();
};

TEST_F(AppInfoManagerTest, ReadsTheStoreFromTheChannel) {
    const struct {
        const char* channel;
        std::pair<int, int> kind;
    } cases[] = {{"oppo12", {1, 12}},     {"vivo", {2, 0}},     {"xiaomi7", {3, 7}},  {"huawei", {4, 0}},
                 {"google_play", {5, 0}}, {"toutiao3", {6, 3}}, {"vivooppo", {1, 0}}, {"appstore", {0, 0}},
                 {"Oppo", {0, 0}},        {"", {0, 0}}};
    for (const auto& each : cases) {
        host.answers["getAppChannel"] = each.channel;
        EXPECT_EQ(info->GetAppChannel_Override(), each.kind) << each.channel;
    }
}

TEST_F(AppInfoManagerTest, KeepsTheFirstGoodRecordOfTheChannel) {
    host.answers["getChannelInfoStatic"] = "not ready";
    EXPECT_EQ(info->GetChannelInfoStatic_Override().chnlAb, "");
    host.answers["getChannelInfoStatic"] = R"({"chnlAb":12,"chnlCountry":"de"})";
    EXPECT_EQ(info->GetChannelInfoStatic_Override().chnlAb, "12");
    host.answers["getChannelInfoStatic"] = R"({"chnlAb":13})";
    EXPECT_EQ(info->GetChannelInfoStatic_Override().chnlAb, "12");
    EXPECT_EQ(info->GetChannelInfoStatic_Override().chnlCountry, "de");
}

TEST_F(AppInfoManagerTest, TellsOfAWrongGameIdAndUsesIt) {
    for (int id : {2999, 3000, 5000, 5001}) {
        host.calls.clear();
        info->SetGameId(id);
        std::string number = std::to_string(id);
        EXPECT_EQ(host.Count("showToast(GameID=[" + number + "]错误)"), id < 3000 || id > 5000);
        EXPECT_EQ(host.Count("setGameId(" + number + ")"), 1u);
    }
}

TEST_F(AppInfoManagerTest, AsksTheOnlineServiceForTheCountry) {
    std::string first, second;
    host.answers["getOsCountryCode"] = "DE";
    info->GetOnlineOsCountryCode_Override([&](const std::string& country) {
        first += country;
        throw Error("a handler that fails");
    });
    for (const char* answer : {R"({"result":"FR"})", R"({"result":""})", ""}) {
        info->GetOnlineOsCountryCode_Override([&](const std::string& country) { second += country + " "; });
        host.Answer("OnlineIsoCountryCodeCallback", answer);
    }
    EXPECT_EQ(first, "FR");
    EXPECT_EQ(second, "FR DE DE ");
}

TEST_F(AppInfoManagerTest, ShowsIdsInFullOnlyToTesters) {
    const std::string id = "0123456789abcdef";
    for (const char* method :
         {"getDeviceId", "getUUID", "getAndroidId", "getIMEI", "getIMSI", "getLocalMacAddress", "getClipboardMsg"})
        host.answers[method] = id;
    for (bool test : {true, false}) {
        host.answers["isDebugVersion"] = test;
        StartProgram();
        info = AppInfoManager::Instance();
        Ref<SDKToolManager> tools = SDKToolManager::Instance();
        for (auto read : {&AppInfoManager::GetDeviceId, &AppInfoManager::GetUUID, &AppInfoManager::GetAndroidId,
                          &AppInfoManager::GetIMEI, &AppInfoManager::GetIMSI, &AppInfoManager::GetLocalMacAddress}) {
            LogRecorder log;
            EXPECT_EQ((info.Get()->*read)(), id);
            EXPECT_EQ(log.Has(id), test);
            EXPECT_TRUE(log.Has("cdef]"));
        }
        LogRecorder log;
        tools->CopyMsgToClipboard(tools->GetClipboardMsg());
        EXPECT_EQ(log.Has(id), test);
        EXPECT_EQ(host.Count("copyMsgToClipboard(" + id + ")"), 1u);
    }
}

}
}

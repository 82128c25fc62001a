#include "sdk/device/SDKToolManager.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

struct DomainsTest : SdkTest {
    // The host's online values by their keys.
    std::map<std::string, std::string> online;

    DomainsTest() {
        host.replies["getOnlineConfigParams"] = [this](const Values& key) {
            host.answers["getOnlineConfigParams"] = online[key[0].ToText()];
        };
        host.answers["isDebugVersion"] = false;
        StartProgram();
    }
    static SDKToolManager& tools() { return *SDKToolManager::Instance(); }
};

TEST_F(DomainsTest, OpensTheToolsByNetworkAndOnlineValue) {
    const struct {
        const char *network, *value;
        bool opens;
        const char* toast;
    } cases[] = {
        {R"({"code":1})", "", true, "警告：正式包开启GM模块"},
        {R"({"code":1})", "0", false, "警告：正式包开启GM模块"},
        {R"({"code":0})", "1", true, "警告！，GM在线参数为1"},
        {R"({"code":0})", "abc", false, ""},
        {"", "", false, ""},
    };
    for (const auto& each : cases) {
        host.calls.clear();
        online["gm_tool_param"] = each.value;
        Result<bool> answer = tools().IsCanShowGM();
        Run(1);
        EXPECT_FALSE(answer.Done()); // it waits for the host
        host.Answer("checkTestModeCallback", each.network);
        Run(0.04);
        ASSERT_TRUE(answer.Done());
        EXPECT_EQ(answer.Get(), each.opens) << each.network << each.value;
        EXPECT_EQ(host.Count("showToast(" + std::string(each.toast) + ")"), *each.toast ? 1u : 0u);
    }

    host.answers["isDebugVersion"] = true;
    StartProgram();
    EXPECT_TRUE(tools().IsCanShowGM().Get());
    EXPECT_TRUE(host.calls.empty());
}

TEST_F(DomainsTest, TakesTestDomainsWhenTheOnlineValueSaysSo) {
    host.answers["getGameBizDomainStatic"] = "live";
    for (const char* mode : {"", "1", "0", "2"}) {
        bool test = *mode && std::string_view(mode) != "1";
        online["NetDType"] = mode;
        std::size_t toasts = 0;
        host.replies["showToast"] = [&](const Values& text) {
            toasts += text[0].ToText() == "错误!，非法的域名获取模式";
        };
        LogRecorder log;
        StartProgram();
        EXPECT_EQ(toasts, test) << mode;
        EXPECT_EQ(log.Has("GetDomain_illegal"), test);
        EXPECT_EQ(log.Has("准备加载域名配置"), test);
        EXPECT_EQ(tools().GetGameBizDomainStatic_Override("G", DType::RD, "login"), "live");
        EXPECT_EQ(tools().GetGameBizDomainStatic_Override("G", DType::TD, "login"), ""); // no table yet
        EXPECT_EQ(log.Has("要获取测试域名，请打开[NetDType]在线参数"), !test);
    }
}

TEST_F(DomainsTest, NamesTheDomainOfTheContent) {
    const struct {
        int country;
        CdnType type;
        const char* call;
    } cases[] = {{100, CdnType::Old, "getGameCDNDomainStatic(lumivarapposs)"},
                 {100, CdnType::New, "getGameCDNDomainStatic(cdn-hz)"},
                 {100, CdnType(5), ""},
                 {1, CdnType(5), "getGameCDNDomainStatic(cdn-xjp)"}};
    for (const auto& each : cases) {
        host.calls.clear();
        host.answers["getLocaleCountryCode"] = each.country;
        tools().GetGameCDNDomainStatic_Override(each.type);
        host.calls.push_back("");
        EXPECT_EQ(host.calls[1], each.call);
    }
    const std::string rest = "/Release/TestGame/" + AppSetting::PlatformName();
    EXPECT_EQ(tools().GetGameNewCDNDomainByTeam(TeamType(7)), "/app-3" + rest);
    host.answers["getGameCDNDomainStatic"] = "cdn";
    EXPECT_EQ(tools().GetGameNewCDNDomainByTeam(TeamType::Team4), "cdn/morvela" + rest);
}

}
}

#include "engine/app/Frame.hpp"
#include "engine/data/Files.hpp"
#include "framework/core/AIMgr.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/resources/VersionMondule.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/XXTEAHelper.hpp"
#include "support/FrameworkTest.hpp"
#include "support/HttpServer.hpp"
#include "support/LogRecorder.hpp"
#include "support/TemporaryFolder.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::HasSubstr;

struct ServicesTest : FrameworkTest {
    ServiceSettings before = Services();
    ~ServicesTest() override { Services() = before; }

    void WaitFor(const std::function<bool()>& condition) {
        for (int i = 0; i < 5000 && !condition(); ++i) {
            RunFrame(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(condition());
    }
};

TEST_F(ServicesTest, TheChatRemembersWhatWasSaid) {
    std::vector<std::string> asked, answers;
    HttpServer server([&](const std::string& head, const std::string& body) -> HttpServer::Answer {
        asked.push_back(head.substr(head.find("api-key")) + body);
        if (asked.size() == 3) return {500, ""};
        return {200, R"({"id":"1","choices":[{"index":0,"message":{"role":"assistant","content":"Hi \"you\""}}]})"};
    });
    Services().chatAddress = server.Address("/chat");
    Services().chatAccessKey = "secret";
    LogRecorder log;

    Own<AIChat> chat = AIMgr::Instance()->CreateAIChat();
    auto take = [&](const std::string& answer) { answers.push_back(answer); };
    auto ask = [&](const char* question) {
        std::size_t before = answers.size();
        chat->Ask(question, take);
        WaitFor([&] { return answers.size() > before; });
    };
    chat->Ask("Hello", [&](const std::string& answer) {
        chat->Ask("Again", take);
        take(answer);
    });
    WaitFor([&] { return answers.size() == 2; });
    ask("Broken");
    EXPECT_EQ(answers[0], "Hi \"you\"");
    EXPECT_EQ(answers[1], "Hi \"you\"");
    EXPECT_THAT(answers[2], testing::StartsWith("<color=#FF0500>[AI:]错误["));
    EXPECT_THAT(asked[0], HasSubstr("secret"));
    EXPECT_THAT(asked[1],
                HasSubstr(R"({"messages":[{"role":"user","content":"Hello"},)"
                          R"({"role":"assistant","content":"Hi \"you\""},{"role":"user","content":"Again"}]})"));
    EXPECT_FALSE(log.Has("secret"));

    Services().chatAddress = "http://example.com/chat";
    ask("Nobody may read this");
    EXPECT_THAT(answers[3], HasSubstr("https"));
    EXPECT_EQ(asked.size(), 3);
}

TEST_F(ServicesTest, TheDomainTableIsEnciphered) {
    std::string table =
        R"({"Datas":[{"id":"1","GN":"G","BN":"login","D":"d","TD":"old","RD":"r1"},)"
        R"({"id":"2","GN":"G","BN":"login","D":"d","TD":"test","RD":"r2"},{"id":"3","GN":"G","BN":"x"}]})";
    int served = 0;
    HttpServer server([&](auto&...) -> HttpServer::Answer {
        return {200, ++served == 1 ? XXTEAHelper::Encrypt(table, Services().generalFileKey) : "nonsense"};
    });
    Services().domainTableAddress = server.Address();
    LogRecorder log;
    Ref<GameFrameWorkMono> mono = GameFrameWorkMono::Instance();
    GameFrameWorkMono::LoadDomainTable();
    WaitFor([&] { return log.Has("加载域名表成功"); });
    GameFrameWorkMono::LoadDomainTable();
    WaitFor([&] { return log.Has("加载域名错误"); });
    EXPECT_EQ(mono->GetDomainValue("G", DType::TD, "login"), "test");
    EXPECT_EQ(mono->GetDomainValue("G", DType::RTD, "login"), "r2");
    EXPECT_EQ(mono->GetDomainValue("G", DType::RD, "login"), "");
    EXPECT_EQ(mono->GetDomainValue("g", DType::TD, "login"), "");
}

TEST(ServiceSettings, OnlyPrivateAddressesAreTrusted) {
    for (const char* good : {"https://a.b/c", "http://localhost", "http://127.0.0.1:80/x", "http://[::1]:8080?x"})
        EXPECT_TRUE(IsPrivateAddress(good)) << good;
    for (const char* bad : {"", "http://a.b", "ftp://localhost", "http://localhost.evil.com",
                            "http://127.0.0.1@evil.com", "http://localhost:80@evil.com/", "http://evil.com#localhost",
                            "http://evil.com\\@localhost", "http://127.0.0.1\\@evil.com/"})
        EXPECT_FALSE(IsPrivateAddress(bad)) << bad;
}

struct Store : HostServices {
    std::string path, asked;
    std::string GetGoogleAssetPath(const std::string&) override { return path; }
    void DownloadGoogleAsset(const std::string& name) override { asked += name; }
};

TEST_F(ServicesTest, StorePacksComeOnRequest) {
    TemporaryFolder folder;
    Folders().streamingAssets = folder.path;
    WriteFile(folder.path + "/GADConfig",
              R"([{"GameIndex":1,"GameName":"A","GPAssetPackType":3,"GPAssetPackName":"a"},)"
              R"({"GameName":"B"},{"GameName":"A","GPAssetPackType":0}])");
    EXPECT_EQ(GameFrameEntry::GetGameAssetState("A"), 0);
    LogRecorder log;
    GameFrameWorkMono::Instance();
    WaitFor([&] { return log.Has("加载多玩法信息配置表成功"); });
    EXPECT_TRUE(log.Has("多玩法信息表中有重复的GameName=[A]"));

    Store store;
    SetHost(&store);
    EXPECT_EQ(GameFrameEntry::GetGameAssetState("B"), 1);
    EXPECT_EQ(GameFrameEntry::GetGameAssetState("A"), 0);
    GameFrameEntry::DownGameAsset("B");
    GameFrameEntry::DownGameAsset("A");
    EXPECT_EQ(GameFrameEntry::GetGameAssetState("A"), 2);
    store.path = "/packs/a";
    GameFrameEntry::DownGameAsset("A");
    EXPECT_EQ(GameFrameEntry::GetGameAssetState("A"), 1);
    EXPECT_EQ(store.asked, "A");

    WriteFile(folder.path + "/GADConfig", R"([{"GameName":"C","GPAssetPackType":3}])");
    AppSetting::SetReruRizaName("C");
    store.path = "";
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<VersionMondule>());
    WaitFor([&] { return log.Has("谷歌资源未下载完成"); });
    SetHost(nullptr);
}

}
}

#include "framework/core/MD5Utils.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/resources/DLCManager.hpp"
#include "support/HttpServer.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"

using namespace GameFramework;

namespace {

struct DownloadTest : ContentTest {
    std::map<std::string, HttpServer::Answer> answers;
    std::string lastHead;
    HttpServer server{[this](const std::string& head, const std::string&) {
        lastHead = head;
        std::string path = head.substr(head.find(' ') + 1);
        auto found = answers.find(path.substr(0, path.find(' ')));
        return found == answers.end() ? HttpServer::Answer{404, "no such file"} : found->second;
    }};
    Ref<DownloadManager> downloads = DownloadManager::Instance();
    std::string events; // "s1 +1 -2": starts, successes and failures by serial id, counted from the test's first

    int first = downloads->AddDownload("/unused", "x");
    DownloadTest() {
        downloads->RemoveAllDownloads();
        downloads->DownloadStart.Add([this](const DownloadEventArgs& args) { Note('s', args); });
        downloads->DownloadSuccess.Add([this](const DownloadEventArgs& args) { Note('+', args); });
        downloads->DownloadFailure.Add([this](const DownloadEventArgs& args) { Note('-', args); });
    }
    ~DownloadTest() override { downloads->RemoveAllDownloads(); }
    void Note(char kind, const DownloadEventArgs& args) {
        events += kind + std::to_string(args.SerialId - first) + ' ';
    }
    void WaitForEvents(std::size_t length) {
        RunUntil([&] { return events.size() >= length; });
    }
    std::string Path(const std::string& name) const { return folder + "/down/" + name; }
};

}

TEST_F(DownloadTest, EveryDownloadEndsAndHalfAFileNeverStandsUnderItsName) {
    answers["/whole"] = {200, std::string(100'000, 'w')};
    answers["/cut"] = {200, std::string(100'000, 'c'), 5000};
    answers["/silent"] = {.silent = true};
    WriteFile(Path("cut"), "old");
    downloads->AddDownload(Path("whole"), server.Address("/whole"));
    downloads->AddDownload(Path("cut"), server.Address("/cut"));
    downloads->AddDownload(Path("missing"), server.Address("/missing"));
    downloads->Timeout = 2;
    int silent = downloads->AddDownload(Path("silent"), server.Address("/silent"));
    downloads->Timeout = 300;
    EXPECT_EQ(downloads->HaveDownTask(server.Address("/silent")), silent);
    WaitForEvents(24);
    EXPECT_TRUE(events.starts_with("s1 s2 s3 s4 ")) << events;
    for (const char* end : {"+1 ", "-2 ", "-3 ", "-4 "}) EXPECT_NE(events.find(end), std::string::npos) << end;
    EXPECT_EQ(ReadFile(Path("whole")).size(), 100'000u);
    EXPECT_EQ(ReadFile(Path("cut")), "old");
    EXPECT_FALSE(FileExists(Path("missing")));
    EXPECT_EQ(downloads->HaveDownTask(server.Address("/silent")), -1);
}

TEST_F(DownloadTest, OnePathIsWrittenByOneAtATimeInTheOrderOfPriority) {
    answers["/a"] = {200, "first"};
    answers["/b"] = {200, "second"};
    downloads->AddDownload(Path("file"), server.Address("/a"));
    downloads->AddDownload(Path("file"), server.Address("/b"));
    int urgent = downloads->AddDownload(Path("urgent"), server.Address("/a"));
    downloads->ChangeDownTaskPriority(urgent, 5);
    WaitForEvents(18);
    EXPECT_TRUE(events.starts_with("s3 s1 ")) << events;
    EXPECT_LT(events.find("+1"), events.find("s2"));
    EXPECT_EQ(ReadFile(Path("file")), "second");
}

TEST_F(DownloadTest, AnErrorInAHandlerEndsItsOwnTaskOnly) {
    answers["/a"] = {200, "a"};
    int failing = first + 1;
    downloads->DownloadStart.Add([=](const DownloadEventArgs& args) {
        if (args.SerialId == failing) throw Error("broken handler");
    });
    downloads->AddDownload(Path("a"), server.Address("/a"));
    downloads->AddDownload(Path("b"), server.Address("/a"));
    WaitForEvents(12);
    EXPECT_EQ(events, "s1 -1 s2 +2 ");

    std::string heard;
    Ref<WebRequestManager> requests = WebRequestManager::Instance();
    for (bool broken : {true, false})
        requests->AddWebRequest(
            server.Address("/a"), [&heard, broken](WebRequestEvent event, const WebRequestEventArgs&) {
                heard += event == WebRequestEvent::Start ? 's' : event == WebRequestEvent::Failure ? '-' : '+';
                if (broken && event == WebRequestEvent::Start) throw Error("broken handler");
            });
    RunUntil([&] { return heard.size() == 4; });
    EXPECT_EQ(heard, "s-s+");
    WebRequestManager::Shutdown();
    EXPECT_NE(WebRequestManager::Instance(), requests);
}

TEST_F(DownloadTest, RequestsCarryTheSharedHeadersButNotToOthers) {
    answers["/"] = {200, "answer"};
    Ref<WebRequestManager> requests = WebRequestManager::Instance();
    std::string heard;
    auto listen = [&](WebRequestEvent event, const WebRequestEventArgs& args) {
        heard += std::to_string(static_cast<int>(event)) + args.WebResponse;
    };
    requests->SetRequestHeader("token", "secret");
    requests->AddWebRequest(server.Address(), std::string("{}"), listen);
    RunUntil([&] { return heard == "01answer"; });
    EXPECT_TRUE(lastHead.starts_with("POST"));
    EXPECT_NE(lastHead.find("token: secret"), std::string::npos);
    EXPECT_NE(lastHead.find("Content-Type: application/json;charset=UTF-8"), std::string::npos);
    requests->AddForeignRequest(server.Address("/missing"), listen);
    RunUntil([&] { return heard == "01answer02"; });
    EXPECT_EQ(lastHead.find("token"), std::string::npos);
    int removed = requests->AddWebRequest(server.Address(), listen);
    Frame();
    EXPECT_TRUE(requests->RemoveWebRequest(removed));
    for (int i = 0; i < 50; ++i) Frame();
    EXPECT_EQ(heard, "01answer020");
    requests->ClearRequestHeader();
}

TEST_F(DownloadTest, ContentPacksAreListedCheckedKeptAndLoaded) {
    LogRecorder log;
    DeleteFolder(DLCManager::BasePath());
    Services().contentPackAddress = server.Address("/DLC/");
    std::string root = "/DLC/" + AppSetting::ReruRizaName() + "/BaseVer/";
    std::string file = folder + "/pack";
    WriteFile(file, PackBundle("agents.vessa3d", Assets{Text("Agent", "clever")}));
    EncryptedFileStore::EncryptAssetBundle(file);
    std::string pack = ReadFile(file);
    auto offer = [&](int version, const std::string& digest) {
        DLCMainFest list{version, {{"agents.vessa3d", digest}, {"../evil.vessa3d", digest}, {"bad.vessa3d", "wrong"}}};
        answers[root + "DLCMainFest.txt"] = {200, XXTEAHelper::Encrypt(ToJson(list), Services().generalFileKey)};
    };
    offer(1, MD5Utils::MD5(pack));
    answers[root + "agents.vessa3d"] = answers[root + "bad.vessa3d"] = {200, pack};

    DLCManager& packs = DLCManager::I();
    packs.OnInit();
    std::string over;
    packs.DownloadOverEventHandler.Add(
        [&](bool succeeded, const std::string& name) { over += (succeeded ? "+" : "-") + name.substr(0, 3); });
    EXPECT_FALSE(packs.DownDLC("agents"));
    RunUntil([&] { return packs.IsMainFestDownOver(); });
    EXPECT_TRUE(packs.DownDLC("Agents"));
    EXPECT_FALSE(packs.DownDLC("agents"));
    EXPECT_TRUE(packs.DownDLC("unknown"));
    EXPECT_EQ(over, "-unk");
    RunUntil([&] { return over == "-unk+age"; });
    packs.DownDLC("bad");
    packs.DownDLC("../evil");
    RunUntil([&] { return over == "-unk+age-../-bad"; });
    EXPECT_EQ(packs.HaveDLCAssets("bad.vessa3d"), DLCManager::State::Missing);

    std::string text;
    packs.LoadDLC("AGENTS.vessa3d",
                  [&](const DLCAssets* assets) { text = assets->LoadAsset<TextAsset>("Agent")->text; });
    RunUntil([&] { return text == "clever"; });

    // The cache outlives the program. A pack whose file is gone can be downloaded again.
    DLCCache cache(DLCManager::BasePath() + "/DLCCache.txt");
    cache.LaodCache();
    ASSERT_TRUE(cache.Find(MD5Utils::MD5(pack)));
    DeleteFile(cache.Find(MD5Utils::MD5(pack))->localPath);
    EXPECT_EQ(packs.HaveDLCAssets("agents.vessa3d"), DLCManager::State::Missing);
    packs.OnDispose();
}

#include "engine/time/Clock.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/resources/LoadHelper.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"
#include <random>

using namespace GameFramework;

namespace {

struct ResourcesTest : ContentTest {
    static ResourcesModule& Resources() { return GameFrameEntry::GetModule<ResourcesModule>(); }

    // Waits for the load and returns its handle.
    Own<ResourcesInfo> Load(const std::string& path) {
        Own<ResourcesInfo> loaded;
        Resources().LoadAsset(path, [&](Own<ResourcesInfo> info) { loaded = info; });
        RunUntil([&] { return bool(loaded); });
        return loaded;
    }
    static int References(const std::string& name) {
        for (const DebugProviderInfo& each : AssetBundleManager::GetDebugReport().ProviderInfos)
            if (each.BundleName == name + ".vessa3d") return each.RefCount;
        return -1;
    }
    static void PassMinutes(double minutes) {
        for (double second = 0; second <= minutes * 60; second += 0.3) Frame(0.3);
    }
};

}

TEST_F(ResourcesTest, BundlesComeByTheirPathsPlainOrEnciphered) {
    for (bool secret : {false, true}) {
        enciphered = secret;
        AppSetting::SetReruRizaName(secret ? "SecretGame" : "PlainGame");
        AddBundle("ui/main/top.prefab", {Template("Top")}, {"data/colors"});
        AddBundle("data/colors", {Text("Colors", "red"), Text("More", "blue")});
        OpenContent();

        int calls = 0;
        Own<ResourcesInfo> first, second;
        Resources().LoadPrefab("UI/Main/Top", [&](Own<ResourcesInfo> info) { first = info, ++calls; }, {1});
        Resources().LoadPrefab("UI/Main/Top", [&](Own<ResourcesInfo> info) { second = info, ++calls; }, {2, "x"});
        EXPECT_EQ(calls, 0);
        RunUntil([&] { return calls == 2; });
        EXPECT_EQ(first, second);
        EXPECT_EQ(first->GetArg<int>(0), 2);
        EXPECT_EQ(first->GetArg<std::string>(), "x");
        EXPECT_EQ(first->GetArg<int>(7), 0);
        Ref<SceneObject> top = first->Instantiate(false);
        EXPECT_EQ(top->Name(), "Top");
        EXPECT_FALSE(top->ActiveSelf());
        EXPECT_EQ(Load("data/colors")->LoadAsset<TextAsset>("More")->text, "blue");

        auto& bundles = GameFrameEntry::GetModule<AssetbundleModule>();
        Result<Ref<SceneObject>> copy = bundles.LoadPrefab("UI/Main/Top"), missing = bundles.LoadPrefab("UI/Main/Flop");
        RunUntil([&] { return copy.Done() && missing.Done(); });
        EXPECT_EQ(copy.Get()->Name(), "Top");
        EXPECT_TRUE(missing.Failed());
        GameFrameEntry::Shutdown();
    }
}

TEST_F(ResourcesTest, UnusedBundlesStayOpenForAMinute) {
    AddBundle("a", {Text("A", "a")}, {"b"});
    AddBundle("b", {Text("B", "b")});
    AddBundle("c", {Text("C", "c")}, {"b"});
    OpenContent();
    Load("a");
    Load("c");
    EXPECT_EQ(References("b"), 2);
    Resources().UnloadUnusedBundle("a");
    Resources().UnloadUnusedBundle("c");
    PassMinutes(0.9);
    EXPECT_EQ(References("a"), 0);
    Load("a");
    PassMinutes(0.2);
    EXPECT_EQ(References("a"), 1);
    EXPECT_EQ(References("b"), 1);
    EXPECT_EQ(References("c"), -1);
    Resources().UnloadUnusedBundle("a");
    Time().SetScale(0);
    PassMinutes(2);
    EXPECT_EQ(References("a"), 0);
}

TEST_F(ResourcesTest, WhatIsMissingFailsForItsCallersOnly) {
    AddBundle("good", {Text("Good", "good")}, {"broken"});
    AddBundle("broken", {Text("Broken", "x")});
    WriteFile(folder + "/Android/buildpackege", "no list of names");
    OpenContent();
    // The second file in the list.
    WriteFile(GameFolder() + "f2", "no bundle");
    LogRecorder log;
    for (const char* path : {"broken", "unknown"}) {
        Own<ResourcesInfo> info = Load(path);
        EXPECT_FALSE(info->mainObject()) << path;
        EXPECT_FALSE(Resources().GetBundleInfo(std::string(path) + ".vessa3d"));
    }
    EXPECT_TRUE(log.Has("broken.vessa3d is not a valid asset bundle."));
    EXPECT_TRUE(log.Has("[unknown.vessa3d]本地资源未找到 offset=0"));
    EXPECT_EQ(Load("good")->LoadAsset<TextAsset>("Good")->text, "good");
    Result<std::string> scene = GameFrameEntry::GetModule<AssetbundleModule>().LoadScene("Nowhere");
    RunUntil([&] { return scene.Done(); });
    EXPECT_TRUE(scene.Failed());

    // Once the file is sound, the next request finds it.
    std::string name = "broken.vessa3d";
    WriteFile(GameFolder() + "f2", PackBundle(name, Assets{Text("Broken", "mended")}));
    EXPECT_EQ(Load("broken")->LoadAsset<TextAsset>("Broken")->text, "mended");
}

TEST_F(ResourcesTest, AGameWithADamagedListOfBundlesSaysSoAndDoesNotStart) {
    WriteContent();
    WriteFile(GameFolder() + "f1", "no bundle");
    LogRecorder log;
    bool ready = false, started = false;
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<VersionMondule>(), [&] { ready = true; });
    RunUntil([&] { return ready; });
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<AssetbundleModule>(), [&] { started = true; });
    RunUntil([&] { return log.Has("The game's list of bundles can't be read"); });
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_FALSE(started);
}

TEST_F(ResourcesTest, AFaultyHandlerDoesNotBlockTheOthers) {
    AddBundle("a", {Text("A", "a")});
    AddBundle("b", {Text("B", "b")});
    OpenContent();
    auto broken = [](Own<ResourcesInfo>) { throw Error("broken handler"); };
    for (int i = 0; i < 400; ++i) {
        if (i < 300) Resources().LoadAsset("a", broken);
        Frame();
        if (Resources().GetBundleInfo("a.vessa3d")) Resources().UnloadUnusedBundle("a");
    }
    EXPECT_TRUE(Load("a")->LoadAsset<TextAsset>("A"));

    // The bundle is open, so all of these are answered within one frame.
    int answers = 0;
    auto count = [&](Own<ResourcesInfo> info) { answers += info->isReady(); };
    for (auto handler : {LoadAssetCompleteHandler(broken), LoadAssetCompleteHandler(count)}) {
        Resources().LoadAsset("a", handler);
        Resources().LoadAsset("b", handler);
    }
    RunUntil([&] { return answers == 2; });
}

TEST_F(ResourcesTest, WhatIsCutShortGivesAnEmptyHandleButNothingWhenTheGameEnds) {
    AddBundle("a", {Text("A", "a")});
    AddBundle("b", {Text("B", "b")});
    AddBundle("scene/battle.vessa", {Text("Battle", "no scene")});
    OpenContent();
    LogRecorder log;
    for (bool gameEnds : {false, true}) {
        int empty = 0;
        for (const char* path : {"a", "b"}) {
            Resources().LoadAsset(path, [](Own<ResourcesInfo>) { throw Error("broken handler"); });
            Resources().LoadAsset(path, [&](Own<ResourcesInfo> info) { empty += !info->mainObject(); });
        }
        Frame();
        Resources().LoadScene("Battle", [&](Own<ResourcesInfo> info) { empty += !info->isReady(); });
        if (gameEnds)
            GameFrameEntry::Shutdown();
        else
            Resources().UnloadAllAssetBundle();
        for (int i = 0; i < 20; ++i) Frame();
        EXPECT_EQ(empty, gameEnds ? 0 : 3);
    }
    for (const LogLine& line : log.lines) EXPECT_NE(line.kind, LogKind::Error) << line.text;
}

// Thousands of random requests, compared with plain counting.
TEST_F(ResourcesTest, WhatIsUsedIsOpenAndWhatIsNotGoes) {
    const std::vector<Names> needs{{}, {"n0"}, {"n0", "n1"}, {"n0"}, {"n1", "n0"}, {}};
    for (std::size_t i = 0; i < needs.size(); ++i) AddBundle("n" + std::to_string(i), {Text("T", "t")}, needs[i]);
    OpenContent();
    std::mt19937 random(7);
    std::map<std::string, int> held;
    int answers = 0, requests = 0;
    for (int step = 0; step < 4000; ++step) {
        std::string path = "n" + std::to_string(random() % needs.size());
        auto heard = [&](Own<ResourcesInfo> info) { ++answers; };
        switch (random() % 12) {
        case 0:
        case 1:
        case 2: Resources().LoadAsset(path, heard), ++requests; break;
        case 3: Resources().LoadAssetImmediate(path, heard), ++requests; break;
        case 4:
        case 5:
            if (Resources().GetBundleInfo(path + ".vessa3d")) Resources().UnloadUnusedBundle(path);
            break;
        case 6: AssetBundleManager::LoadAssetBundleAsync(path + ".vessa3d"), ++held[path]; break;
        case 7:
            if (held[path] > 0) AssetBundleManager::UnloadAssetBundle(path + ".vessa3d"), --held[path];
            break;
        case 8:
            if (step % 40 == 0) {
                Resources().UnloadAllAssetBundle({});
                held.clear();
            }
            break;
        default: Frame(); break;
        }
    }
    RunUntil([&] { return answers == requests; });
    PassMinutes(1.1);
    std::map<std::string, int> uses;
    auto use = [&](const std::string& name, int count) {
        uses[name] += count;
        for (const std::string& each : needs[static_cast<std::size_t>(name[1] - '0')]) uses[each] += count;
    };
    for (const auto& [name, count] : held) use(name, count);
    for (std::size_t i = 0; i < needs.size(); ++i)
        if (std::string name = "n" + std::to_string(i); Resources().GetBundleInfo(name + ".vessa3d")) use(name, 1);
    for (std::size_t i = 0; i < needs.size(); ++i) {
        std::string name = "n" + std::to_string(i);
        EXPECT_EQ(References(name), uses[name] > 0 ? uses[name] : -1) << name;
    }
}

TEST_F(ResourcesTest, UsesThatEndWithTheirBundleDoNotHoldOthers) {
    AddBundle("kept", {Text("K", "k")});
    AddBundle("user", {Text("U", "u")}, {"kept"});
    OpenContent();
    Load("kept");
    Load("user");
    Resources().UnloadAllAssetBundle({"kept"});
    EXPECT_EQ(References("kept"), 1);
    Resources().UnloadUnusedBundle("kept");
    PassMinutes(1.1);
    EXPECT_EQ(References("kept"), -1);

    // A request for a missing asset releases its use.
    Result<Ref<TextAsset>> none = GameFrameEntry::GetModule<AssetbundleModule>().LoadAsset<TextAsset>("user", "None");
    RunUntil([&] { return none.Done(); });
    EXPECT_EQ(References("user"), 0);

    // A bundle that opens while the game ends is closed again.
    PassMinutes(1.1);
    Resources().LoadAsset("user", {});
    Frame(0);
    GameFrameEntry::Shutdown();
    for (int i = 0; i < 200; ++i) {
        engine::RunFrame(0.02);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_FALSE(FindOpenBundle("user.vessa3d") || FindOpenBundle("kept.vessa3d"));
}

TEST_F(ResourcesTest, CutPicturesLastAsLongAsTheirTexture) {
    const std::vector<Pixel> pixels(256);
    const std::vector<SpriteData> sprites = {{"small", "page", {0, 0, 8, 8}}, {"wide", "page", {0, 8, 16, 8}}};
    AddBundle("textures/flag.png", {{"texture", "flag", WriteTexture(16, 16, pixels)}});
    AddBundle("uiatlas/a.spriteatlas",
              {{"atlas", "A", WriteAtlas(sprites)}, {"texture", "page", WriteTexture(16, 16, pixels)}});
    OpenContent();
    for (int i = 0; i < 2; ++i) {
        Result<Ref<Sprite>> one = LoadHelper::LoadSprite("flag"), two = LoadHelper::LoadSprite("flag");
        RunUntil([&] { return one.Done() && two.Done(); });
        EXPECT_EQ(one.Get(), two.Get());
        EXPECT_TRUE(one.Get()->texture);
        Resources().UnloadAllAssetBundle();
    }
    Own<ResourcesInfo> info = Load("uiatlas/a.spriteatlas");
    Ref<Texture> wide = info->LoadTextureForAtlas("wide"), small = info->LoadTextureForAtlas("small");
    EXPECT_EQ(wide->Width() + small->Width(), 24);
    Resources().UnloadUnusedBundle(info);
    EXPECT_TRUE(wide) << "it may still be shown";
    PassMinutes(1.1);
    EXPECT_FALSE(wide);
}

TEST(PatchManifest, ReadsItsLines) {
    PatchManifest list("12|data|x\na|f1|d1|5|7\nb|f2|d2|6\nc|f3|d3|7|8|9\nskipped|x|y\n");
    EXPECT_FALSE(list.IsEncrypAB);
    EXPECT_EQ(list.Find("a")->Version, 7);
    EXPECT_EQ(list.Find("b")->Version, 12);
    EXPECT_EQ(list.Find("c")->Version, 12);
    EXPECT_FALSE(list.Find("skipped"));
    EXPECT_EQ(list.Find("a")->GetFileString(), "a|f1|d1|5|7");
    EXPECT_TRUE(PatchManifest("1|d|x|y").IsEncrypAB);
    using Version = PatchManifest::Version;
    EXPECT_EQ(list.CheckVer({"a", "", "", 0, 8}), Version::Older);
    EXPECT_EQ(list.CheckVer({"a", "", "", 0, 7}), Version::Same);
    EXPECT_EQ(list.CheckVer({"a", "", "", 0, 6}), Version::Newer);
    EXPECT_EQ(list.CheckVer({"new"}), Version::Older);
    for (const char* broken : {"1", "x|d", "3000000000|d", "1|d\na|f|d|5x", "1|d\na|f|d|5\na|f|d|5", "1|d\na|../f|d|5"})
        EXPECT_THROW(PatchManifest{broken}, Error) << broken;
}

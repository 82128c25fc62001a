#include "framework/Components.hpp"
#include "framework/ui/UIOutlet.hpp"
#include "support/TestContent.hpp"
#include "tools/content/Builder.hpp"
#include "tools/content/sounds/Sound.hpp"
#include <cmath>
#include <gmock/gmock.h>
#include <sndfile.hh>

using namespace engine;
using namespace GameFramework;
using testing::ElementsAre;

namespace {

// A small set of content, built and then read by the framework.
struct BuilderTest : ContentTest {
    TemporaryFolder place;
    // The names under which games are stored are read once and kept, so each test has its own second game.
    std::string second = testing::UnitTest::GetInstance()->current_test_info()->name();
    content::BuildSettings settings{place.path + "/source", place.path + "/built"};

    BuilderTest() {
        RegisterFrameworkClasses();
        AppSetting::IsReleaseAB = true; // as the application sets it
        Source("project.json", R"({"version": 4, "folders": [{"from": "resources", "builtIn": true},
            {"from": "ui", "path": "UI"}, {"from": "two", "path": "UI", "game": ")" +
                                   second + R"("}, {"from": "tables", "bundle": "Data/Config"},
            {"from": "looks", "path": "Materials", "ifUsed": true}]})");
        Source("streaming/GADConfig", R"([{"GameName": "One"}, {"GameName": ")" + second + "\"}]");
        Source("theme.json", "{}");
        Source("pictures/icons/pig.svg", "");
        Source("resources/Notes/First.txt", "built in");
        Source("ui/Menu/TopUI.prefab", "node Top\n  node row\n    UIOutlet OutletInfos=[(Name=a Object=row)]\n");
        Source("ui/Menu/Hints.txt", "common");
        Source("two/Menu/Hints.txt", "of the second");
        Source("two/Menu/Bar.prefab", "node Bar\n  node\n    SpriteRenderer material=Used\n");
        Source("looks/Used.mat", R"({"shader": "Progress"})");
        Source("looks/Unused.mat", R"({"shader": "Progress"})");
        Source("tables/LargeNumConfig.json", R"({"Datas": [{"mag": 3, "magName": "K"}]})");
        Folders().streamingAssets = place.path + "/built/streaming";
    }
    ~BuilderTest() override { AppSetting::IsReleaseAB = false; }
    void Source(const std::string& file, const std::string& text) const {
        WriteFile(settings.root.string() + "/content/" + file, text);
    }
    std::vector<std::string> Build() const {
        std::vector<std::string> faults;
        for (const content::Problem& problem : content::BuildContent(settings))
            faults.push_back(problem.file.filename().string() + ":" + std::to_string(problem.line) + " " +
                             problem.text);
        return faults;
    }
    void Start(const std::string& game) {
        AppSetting::SetReruRizaName(game);
        StartModules();
    }
    std::string TextIn(const std::string& path) {
        Own<ResourcesInfo> info;
        GameFrameEntry::GetModule<ResourcesModule>().LoadAsset(path, [&](Own<ResourcesInfo> loaded) { info = loaded; });
        RunUntil([&] { return info != nullptr; });
        Ref<TextAsset> text = info->mainObject().As<TextAsset>();
        return text ? text->text : "";
    }
};

TEST_F(BuilderTest, TheFrameworkFindsWhatWasBuilt) {
    EXPECT_THAT(Build(), ElementsAre());
    Start("One");
    EXPECT_EQ(TextIn("UI/Menu/Hints.txt"), "common");
    EXPECT_EQ(TextIn("Data/Config"), R"({"Datas":[{"mag":3,"magName":"K"}]})");
    Ref<SceneObject> top;
    GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab(
        "UI/Menu/TopUI", [&](Own<ResourcesInfo> info) { top = info->Instantiate(); });
    RunUntil([&] { return top.Exists(); });
    EXPECT_EQ(OutletsOf(*top->Find("row")).Get("a"), top->Find("row"));
}

TEST_F(BuilderTest, TheOtherGameAndEncipheredBuildsWorkTheSame) {
    settings.encipher = true;
    EXPECT_THAT(Build(), ElementsAre());
    EXPECT_FALSE(FileExists(Folders().streamingAssets + "/Android/" + second + "/ABFiles.txt"));
    Start(second);
    EXPECT_EQ(TextIn("UI/Menu/Hints.txt"), "of the second");
    EXPECT_EQ(TextIn("Data/Config"), R"({"Datas":[{"mag":3,"magName":"K"}]})");
}

TEST_F(BuilderTest, EachGameHasOnlyTheLooksThatItUses) {
    EXPECT_THAT(Build(), ElementsAre());
    std::vector<std::string> looks;
    for (const std::string& file : FilesBelow(Folders().streamingAssets + "/Android"))
        if (file.find("/materials/") != file.npos) looks.push_back(file);
    EXPECT_THAT(looks, ElementsAre(testing::EndsWith("/" + second + "/materials/used.mat.vessa3d")));
}

TEST_F(BuilderTest, TellsAFaultWithoutItsConsequences) {
    Source("ui/Menu/Mast.model", "mesh flag\nbocks 1 1 1 red\n");
    Source("ui/Menu/Ship.prefab", "object\n  ModelRenderer mesh=flag\n");
    EXPECT_THAT(Build(), ElementsAre(testing::StartsWith("Mast.model:2 \"bocks\" is no shape")));
}

TEST_F(BuilderTest, LeavesOutNoGame) {
    Source("streaming/GADConfig", R"([{"GameName": "One"}])");
    EXPECT_THROW(Build(), Error);
}

TEST_F(BuilderTest, BuildsOnlyWhatHasChangedAndKeepsTheLastSoundState) {
    EXPECT_THAT(Build(), ElementsAre());
    std::string hints = place.path + "/built/streaming/Android/One/ui/menu/hints.txt.vessa3d";
    std::string table = place.path + "/built/streaming/Android/One/data/config.vessa3d";
    auto stamp = [](const std::string& file) { return std::filesystem::last_write_time(file); };
    auto oldHints = stamp(hints), oldTable = stamp(table);

    Source("ui/Menu/Hints.txt", "a longer text");
    Source("ui/Menu/TopUI.prefab", "nod Top\n");
    EXPECT_THAT(Build(), ElementsAre("TopUI.prefab:1 there is no part \"nod\"; there are none at all"));
    EXPECT_EQ(stamp(hints), oldHints);

    Source("ui/Menu/TopUI.prefab", "node Top\n");
    EXPECT_THAT(Build(), ElementsAre());
    EXPECT_NE(stamp(hints), oldHints);
    EXPECT_EQ(stamp(table), oldTable);
}

TEST_F(BuilderTest, ARecordingTakesThePlaceOfItsRecipe) {
    Source("project.json",
           R"({"folders": [{"from": "tables", "bundle": "Data/Config"}, {"from": "sounds", "path": "Audio"}]})");
    Source("tables/AudioConfig.json", R"({"Datas": [{"id": 1, "ResPath": "Audio/Once/Hum.ogg"}]})");
    Source("sounds/Once/Hum.sound", "loudness -25\nloop\nsine 9");
    std::vector<float> hum; // in stereo; it ends where the wave is highest
    for (int i = 0; i < 24120; ++i)
        hum.insert(hum.end(), 2, static_cast<float>(0.5 * std::sin(i * 200 * M_PI / 48000)));
    SndfileHandle(settings.root / "content/sounds/Once/Hum.wav", SFM_WRITE, SF_FORMAT_WAV | SF_FORMAT_PCM_24, 2, 48000)
        .write(hum.data(), static_cast<sf_count_t>(hum.size()));
    Source("sounds/Once/Thanks.txt", "to the choir");
    EXPECT_THAT(Build(), ElementsAre());

    const std::string once = Folders().streamingAssets + "/Android/One/audio/once/";
    EXPECT_FALSE(FileExists(once + "Thanks.ogg"));
    content::Sound built = content::ReadRecording(once + "Hum.ogg");
    EXPECT_NEAR(built.Seconds(), 0.5025, 0.0001);
    EXPECT_NEAR(content::MeasureLoudness(built).moment, -25, 0.2);
    EXPECT_NEAR(built.samples.front(), built.samples.back(), 0.01);

    const std::filesystem::path sounds = settings.root / "content/sounds/Once";
    std::filesystem::copy(sounds / "Hum.wav", sounds / "Hmu.wav");
    Source("sounds/Once/Hum.WAV", "");
    Source("pictures/icons/pgi.png", "");
    EXPECT_THAT(Build(), ElementsAre(testing::StartsWith("pgi.png:0 isn't used"), testing::StartsWith("Hmu.wav:0 "),
                                     testing::StartsWith("Hum.WAV:0 ")));
    std::filesystem::remove(settings.root / "content/pictures/icons/pgi.png");
    for (const char* wrong : {"Hmu.wav", "Hum.WAV"}) std::filesystem::remove(sounds / wrong);

    Source("sounds/Once/hum.flac", "no recording");
    EXPECT_THAT(Build(), ElementsAre("Hum.wav:0 would make the same as hum.flac", testing::StartsWith("hum.flac:0 ")));
}

}

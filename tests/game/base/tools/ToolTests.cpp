#include "engine/time/Date.hpp"
#include "framework/media/AudioManager.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/tools/Algorithm.hpp"
#include "game/base/tools/DevLogTool.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/base/tools/ExtesionMethod.hpp"
#include "game/base/tools/GameMathTool.hpp"
#include "game/base/tools/ReferencePool.hpp"
#include "game/base/tools/RotateAround.hpp"
#include "game/base/tools/StringBuilderTool.hpp"
#include "game/base/tools/ZipHelper.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"
#include <gmock/gmock.h>

namespace Proj_vekt {
namespace {

using testing::ElementsAre;

using Tool = GameMathTool;

TEST(GameMathToolTest, Points) {
    EXPECT_EQ(Tool::GetBetweenPointByPer({0, 0, 0}, {4, 0, 0}, 0.25f), Vec3(1, 0, 0));
    EXPECT_EQ(Tool::GetBetweenPointByPer({1, 2, 3}, {1, 2, 3}), Vec3(1, 2, 3));
    EXPECT_EQ(Tool::GetBetweenPointByDis({0, 1, 0}, {0, 9, 0}, 3), Vec3(0, 4, 0));
    EXPECT_LT(Distance(Tool::RotateRound({2, 0, 1}, {1, 0, 1}, {0, 1, 0}, 180), {0, 0, 1}), 1e-5f);
    EXPECT_EQ(Tool::GetVector3IntRoundPoint({1.239f, -1.239f, 0}, 2), (Vec3Int{123, -123, 0}));
    EXPECT_EQ(Tool::GetVector3ByVector3Int({123, -5, 0}, 2), Vec3(1.23f, -0.05f, 0));
    EXPECT_EQ(Tool::GetSpeedTime({0, 0, 0}, {3, 4, 100}, 2), 2.5f);
    for (int i = 0; i < 50; ++i) EXPECT_NEAR(Distance(Tool::randomPoint(1, 2, 3, 3), {1, 2}), 3, 1e-4f);
}

TEST(GameMathToolTest, Curves) {
    Vec3 from, middle(1, 2, 0), to(2, 0, 0);
    EXPECT_EQ(Tool::GetBezierPoint(from, middle, to, 0.5f), Vec3(1, 1, 0));
    EXPECT_EQ(Tool::GetBezierPoint(from, to, 7), to);
    EXPECT_THAT(Tool::GetBezierPointArray(from, middle, to, 1), ElementsAre(to));
    EXPECT_EQ(Tool::GetBezierPointArray(from, middle, to, 4)[1], Vec3(1, 1, 0));

    Vec3 a(1, 0, 0), b(1, 2, 0);
    EXPECT_EQ(Tool::GetBezierCenterPoint(a, b), Vec3(2, 1, 0));
    EXPECT_EQ(Tool::GetBezierCenterPoint(b, a), Vec3(0, 1, 0));
    EXPECT_EQ(Tool::GetBezierCenterPosXY(a, b), Vec3(0, 1, 0));
    EXPECT_EQ(Tool::GetBezierPoint(a, b, 0.5f, 0.5f, 0.5f), Vec3(1.5f, 1, 0));
}

TEST(GameMathToolTest, Lists) {
    EXPECT_THAT(*Tool::GetIntArrayFromString("3,-5,8", ','), ElementsAre(3, -5, 8));
    EXPECT_EQ(Tool::GetIntArrayFromString("", ','), std::nullopt);
    EXPECT_THROW(Tool::GetIntArrayFromString("3,x", ','), Error);
    for (auto [index, value] : {std::pair(0, 7), {1, 8}, {2, -1}, {-1, -1}})
        EXPECT_EQ(Tool::GetValueFromArray<int>({7, 8}, index, -1), value);

    std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8}, sorted = list;
    Tool::RandomSortList(list);
    EXPECT_THAT(list, testing::UnorderedElementsAreArray(sorted));
}

TEST(AlgorithmTest, SearchesFallingLists) {
    std::vector<int> list{90, 70, 50, 30, 10};
    constexpr std::pair<int, int> cases[] = {{90, 0}, {10, 4}, {50, 2}, {80, 1}, {60, 2}, {20, 4}, {95, -1}, {5, -1}};
    for (auto [value, place] : cases) EXPECT_EQ(Algorithm::BinarySerch(list, value, 5), place) << value;
    EXPECT_EQ(Algorithm::BinarySerch(list, 50, 0), -1);
    EXPECT_EQ(Algorithm::BinarySerch({4}, 9, 1), -1);
}

TEST(TextToolTest, Numbers) {
    EXPECT_EQ(ExtesionMethod::IntToString(7u), "07");
    EXPECT_EQ(ExtesionMethod::IntToString(100u), "100");
    EXPECT_EQ(ExtesionMethod::IntToString(-5, true), "-05");
    EXPECT_EQ(ExtesionMethod::IntToString(INT_MIN), "-2147483648");
    EXPECT_EQ(ExtesionMethod::signEnumToStr(SignT::SlashSign), "/");
    EXPECT_THAT(ExtesionMethod::DicSortByKey({{3, "c"}, {1, "a"}, {2, "b"}}, true).Keys(), ElementsAre(3, 2, 1));

    struct Case {
        float value;
        int mantissa, digits;
    };
    constexpr float infinite = std::numeric_limits<float>::infinity();
    for (auto [value, mantissa, digits] : {Case{1.5f, 15, 1},
                                           {0.25f, 25, 2},
                                           {-3, -3, 0},
                                           {infinite, INT_MAX, 0},
                                           {1e20f, INT_MAX, 0},
                                           {std::nanf(""), 0, 0}}) {
        int found = -1;
        EXPECT_EQ(ExtesionMethod::FloatToInt(value, found), mantissa) << value;
        EXPECT_EQ(found, digits) << value;
    }
    int digits = 0;
    EXPECT_GT(ExtesionMethod::FloatToInt(0.1f, digits), 0) << "ends before the limit of an int";
}

TEST(TextToolTest, Texts) {
    EXPECT_EQ(StringBuilderTool::Format("{0}/{1:D2}", "a", 3), "a/03");
    EXPECT_EQ(StringBuilderTool::Append("a", "b", 3), "ab3");
    EXPECT_EQ(StringBuilderTool::Append("a", true, {"b", "c"}), "ab\nc\n");
}

TEST(ZipHelperTest, PacksTexts) {
    std::string text = "士兵 soldiers " + std::string(1000, 'x');
    std::string packed = ZipHelper::GZipCompressString(text);
    EXPECT_LT(packed.size(), 100u);
    EXPECT_EQ(ZipHelper::GZipDecompressString(packed), text);
    EXPECT_EQ(ZipHelper::GZipCompressString(""), "");
    EXPECT_THROW(ZipHelper::GZipDecompressString("?"), Error);
    EXPECT_THROW(ZipHelper::Decompress(ZipHelper::Compress(std::string((64 << 20) + 1, ' '))), Error);

    DataSet tables = ZipHelper::GetDatasetByString(
        ZipHelper::GetStringByDataset("<!DOCTYPE a [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><NewDataSet><xs:schema/>"
                                      "<Row><id>1</id><name>&e;</name></Row><Row><id>2</id></Row></NewDataSet>"));
    ASSERT_EQ(tables.Get("Row").size(), 2u);
    EXPECT_EQ(tables.Get("Row")[1].Get("id"), "2");
    EXPECT_EQ(tables.Get("Row")[0].Get("name"), "&e;");
}

struct DevLogToolTest : StorageTest {};

TEST_F(DevLogToolTest, LogsAndKeepsFiles) {
    LogRecorder log;
    DevLogTool::LogByColor("Net", "{\"a\": 1} {{x}}", "red");
    EXPECT_TRUE(log.Has("<color=red>{\"a\": 1} {x}</color>\nCPAPI:{\"cmd\":\"Filter\" \"name\":\"Net\"}"));

    std::string path = DevLogTool::GetRoleSaveJsonPath("../hero");
    EXPECT_EQ(path.find("../"), path.npos);
    EXPECT_EQ(DevLogTool::ReadJsonFromFile(path), "");
    DevLogTool::SaveJsonToFile(path, "{}");
    EXPECT_EQ(DevLogTool::ReadJsonFromFile(path), "{}");
}

struct PlayerVoiceTest : ContentTest {
    ~PlayerVoiceTest() override { FollowSystemClock(); }
};

TEST_F(PlayerVoiceTest, HoldsHitsBack) {
    SetLocalNow(Date(2100, 1, 1)); // after the hits in other tests
    UserDataPrefs::OnInit();
    AddBundle("audio/beep.ogg", {{"sound", "Beep", WriteAudioClip(ReadFile("tests/fixtures/Beep.ogg"))}});
    OpenContent();
    std::vector<AudioData> rows;
    for (int id : {AudioDefine::HitShip, AudioDefine::HitStar, AudioDefine::button01})
        rows.push_back({.id = id, .ResPath = "Audio/Beep.ogg"});
    AudioManager::Instance().Destroy(); // in case a game was started before
    AudioManager::Instance().InitAudioManager(rows);
    int started = 0;
    MsgDispatcher::AddEventListener(GlobalEventType::AudioPlayStart, [&](const Values&) { ++started; });
    auto play = [](int id) { Extension::PlayerVoice(UIAudioManager::Instance(), AudioCompositeType::Parallel, id); };

    AudioControl::I().SetSoundEffect(false);
    play(AudioDefine::HitStar);
    AudioControl::I().SetSoundEffect(true);
    for (int id : {AudioDefine::HitStar, AudioDefine::HitShip, AudioDefine::button01})
        for (int i = 0; i < 3; ++i) play(id);
    RunUntil([&] { return started >= 5; });
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_EQ(started, 5);
    AudioManager::Instance().Destroy();
}

TEST_F(PlayerVoiceTest, AnEndedLevelSilencesOnlyItsOwnMusic) {
    using enum Constant::PlayStateEnum;
    UserDataPrefs::OnInit();
    AddBundle("audio/beep.ogg", {{"sound", "Beep", WriteAudioClip(ReadFile("tests/fixtures/Beep.ogg"))}});
    OpenContent();
    std::vector<AudioData> rows;
    for (int id : {AudioDefine::bgm, AudioDefine::levelBgm})
        rows.push_back(
            {.id = id, .VoiceType = VoiceType::Music, .Ptype = AudioActionType::Loop, .ResPath = "Audio/Beep.ogg"});
    AudioManager::Instance().Destroy();
    AudioManager::Instance().InitAudioManager(rows);
    int playing = 0;
    MsgDispatcher::AddEventListener(GlobalEventType::AudioPlayStart, [&](const Values&) { ++playing; });
    MsgDispatcher::AddEventListener(GlobalEventType::AudioPlayEnd, [&](const Values&) { --playing; });
    auto enter = [&](Constant::PlayStateEnum state) {
        AudioControl::I().OnGamePlayState(state);
        RunUntil([&] { return playing == 1; });
    };
    auto pass = [](double seconds) {
        for (double t = 0; t < seconds; t += 0.1) Frame(0.1);
    };

    enter(StartPlay);
    enter(Defeat);
    pass(0.7);
    enter(StartUI);
    pass(1);
    EXPECT_EQ(playing, 1);

    enter(StartPlay);
    enter(Victory);
    pass(0.7);
    EXPECT_EQ(playing, 1);
    pass(0.5);
    EXPECT_EQ(playing, 0);
    AudioManager::Instance().Destroy();
}

TEST(ReferencePoolTest, IsTheGamesOwn) {
    auto list = ReferenceExtension::AcquireReferenceList<int>();
    list->push_back(3);
    ReferenceExtension::ReleaseReferenceList(list);
    EXPECT_EQ(ReferenceExtension::AcquireReferenceList<int>(), list);
    EXPECT_TRUE(list->empty());
    ReferencePool::EnableStrictCheck = true;
    ReferenceExtension::ReleaseReferenceList(list);
    EXPECT_ANY_THROW(ReferenceExtension::ReleaseReferenceList(list));
    EXPECT_FALSE(GameFramework::ReferencePool::EnableStrictCheck);
    ReferencePool::OnDispose();
    EXPECT_FALSE(ReferencePool::EnableStrictCheck);
    EXPECT_NE(ReferenceExtension::AcquireReferenceList<int>(), list);
}

TEST(RotateAroundTest, Circles) {
    Ref<SceneObject> center = NewObject("center"), moving = NewObject("moving");
    moving->transform.SetPosition({1, 0, 0});
    Ref<RotateAround> component = center->Add<RotateAround>();
    component->roateObj = moving;
    component->v3 = {0, 1, 0};
    component->speed = 90;
    RunFrame(0.1);
    EXPECT_EQ(moving->transform.Position(), Vec3(1, 0, 0));
    component->centerObj = center;
    for (int i = 0; i < 10; ++i) RunFrame(0.1);
    EXPECT_LT(Distance(moving->transform.Position(), {0, 0, -1}), 1e-3f);
    Destroy(center);
    Destroy(moving);
}

}
}

#include "engine/app/Frame.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/IControl.hpp"
#include "framework/core/ProcedureManager.hpp"
#include "framework/core/ReruRizaLogicModule.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {
std::vector<std::string> steps;
}

namespace GameFramework::Tests {

struct Counter : ControlBase<Counter> {
    int updates = 0;
    void OnInit() override { steps.push_back("control"); }
    void Updata(float, float) override {
        ++updates;
        steps.push_back("update");
    }
    void OnDispose() override {
        steps.push_back("dispose");
        if (updates > 0) throw Error("a control that fails");
    }
};

struct Playing : ProcedureBase {
    void OnEnter(ProcedureFsm& fsm) override { steps.push_back("playing"); }
};

struct SmallGame : IGameStart {
    void InitPatchManager() override { steps.push_back("patch"); }
    void InitConfig(Own<ResourcesInfo> config) override {
        steps.push_back(config->LoadAsset<TextAsset>("LevelConfig")->text);
        InitConfigOver();
    }
    void SetLayerCollisionMatrix() override { steps.push_back("layers"); }
    void MnieGameProjectSetting() override { steps.push_back("settings"); }
    void RegisterProcedure() override {
        GameFrameEntry::GetModule<ProcedureManager>().Register({Make<Playing>()});
        steps.push_back("procedures");
    }
    void RegisterLogicCtr() override {
        GameFrameEntry::GetModule<ReruRizaLogicModule>().RegisterLogicCtr(Counter::I());
        steps.push_back("controls");
    }
    void StartGame() override {
        GameStartEntry::EnterGame = true;
        GameFrameEntry::GetModule<ProcedureManager>().StartProcedure<Playing>();
    }
    BOOST_DESCRIBE_CLASS(SmallGame, (IGameStart), (), (), ())
};

struct GameStartEntryTest : ContentTest {
    GameStartEntryTest() {
        AppSetting::IsGameColletion = true;
        GlobalData::MineAppName = AppSetting::ReruRizaName();
        AddBundle("data/config", {Text("LevelConfig", "levels")});
        WriteContent();
    }
    ~GameStartEntryTest() override {
        AppSetting::IsGameColletion = false;
        GlobalData::MineAppName = "-1";
        Since();
    }
    std::vector<std::string> Since() { return std::exchange(steps, {}); }
};

TEST_F(GameStartEntryTest, AGameStartsRunsEndsAndStartsAnew) {
    for (int round = 0; round < 2; ++round) {
        Ref<SceneObject> object = NewObject("Game");
        Ref<SmallGame> game = object->Add<SmallGame>();
        object->Add<GameStartEntry>();
        RunUntil([] { return !steps.empty(); });
        EXPECT_THAT(Since(), ElementsAre("patch"));
        game->LoadingUIShow();
        RunUntil([] { return GameStartEntry::EnterGame; });
        EXPECT_THAT(Since(), ElementsAre("levels", "layers", "settings", "procedures", "controls", "control", "playing",
                                         "update"));
        engine::RunFrame(0.1);
        EXPECT_THAT(Since(), ElementsAre("update"));

        MsgDispatcher::SendMessage(GlobalEventType::ExitGame);
        RunFrame(0.1);
        EXPECT_FALSE(object);
        EXPECT_FALSE(GameStartEntry::EnterGame);
        EXPECT_THAT(Since(), ElementsAre());
        GameFrameEntry::Shutdown();
        EXPECT_THAT(Since(), ElementsAre("dispose"));
        EXPECT_EQ(Counter::I().updates, 0);
    }
}

TEST_F(GameStartEntryTest, WithoutItsHooksNothingStarts) {
    LogRecorder log;
    NewObject("Game")->Add<GameStartEntry>();
    EXPECT_TRUE(log.Has("游戏启动失败，缺少游戏启动入口脚本"));
    RunFrame(0.1);
    EXPECT_TRUE(GameFrameEntry::GetAllModule().empty());
}

TEST_F(GameStartEntryTest, ALostFocusPausesTheGameUnlessAVideoPlays) {
    Ref<SceneObject> object = NewObject("Game");
    object->Add<SmallGame>();
    Ref<GameStartEntry> entry = object->Add<GameStartEntry>();
    std::vector<bool> pauses;
    MsgDispatcher::AddEventListener(GlobalEventType::GamePause,
                                    [&](const Values& args) { pauses.push_back(args[0].As<bool>()); });
    entry->OnFocus(false);
    GameStartEntry::EnterGame = true;
    UserDataPrefs::SetInt("Seen", 1);
    std::string file = GamePath::Instance().UserDataPath() + "UserData.txt";
    DeleteFile(file);
    entry->OnFocus(false);
    EXPECT_TRUE(FileExists(file));
    entry->OnFocus(true);
    GlobalData::IsLookVideo = true;
    entry->OnFocus(false);
    GlobalData::IsLookVideo = GameStartEntry::EnterGame = false;
    EXPECT_THAT(pauses, ElementsAre(true, false));
}

}

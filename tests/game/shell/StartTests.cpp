#include "common/Components.hpp"
#include "common/shell/APPInfo.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Background.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Components.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/ProcedureManager.hpp"
#include "game/Components.hpp"
#include "game/shell/GameModule.hpp"
#include "game/shell/loading/Proj_tavriLoadingUI.hpp"
#include "sdk/Components.hpp"
#include "support/LogRecorder.hpp"
#include "support/ReferencePicture.hpp"
#include "support/StorageTest.hpp"

namespace Proj_vekt {
namespace {

using UI::MainMenu::Proj_tavriLoadingUI;

// The game as the player has it, with the built content.
struct StartTest : StorageTest {
    StartTest() {
        Folders().streamingAssets = "build/content/streaming";
        GameFramework::RegisterFrameworkClasses();
        GameFramework::RegisterSdkClasses();
        GameFramework::RegisterCommonClasses();
        RegisterGameClasses();
        TheScreen().Open(Surface::Offscreen, 540, 960);
        OpenResources(Folders().streamingAssets + "/resources");
        SetBackgroundThreads(false);
    }
    ~StartTest() override {
        MsgDispatcher::SendMessage(GlobalEventType::ExitGame);
        SetBackgroundThreads(true);
        AppSetting::IsReleaseAB = AppSetting::IsGameColletion = false;
    }

    void RunUntil(const std::function<bool()>& done) {
        for (int frame = 0; frame < 2000 && !done(); ++frame) engine::RunFrame(0.02);
        ASSERT_TRUE(done());
    }
    static bool HasLoaded() {
        Ref<SceneObject> bar = TheWorld().Find("MASK");
        return Entries() == 1 && bar && bar->Get<Image>()->FillAmount() == 1;
    }
    static int Entries() {
        int count = 0;
        for (SceneObject* root : TheWorld().Roots())
            count += static_cast<int>(root->GetAllInTree<GameFramework::GameStartEntry>(Inactive::Include).size());
        return count;
    }
};

TEST_F(StartTest, TheGameCanBeLeftAndStartedAgain) {
    LogRecorder log;
    GameCollection::APPInfo::InitializeApp();
    LoadScene("Launcher");
    RunUntil(&HasLoaded);
    RunFrame(0.02);
    ExpectPicture("loading");
    std::size_t objects = 0;
    for (int round = 0; round < 2; ++round) {
        GameFrameEntry::StartGame("Proj_vekt", "");
        RunUntil([] { return Entries() == 0; });
        RunUntil(&HasLoaded);
        if (round == 0) objects = TheWorld().Roots().size();
        EXPECT_EQ(TheWorld().Roots().size(), objects);
    }
    for (const LogLine& line : log.lines)
        EXPECT_TRUE(line.kind != LogKind::Error && line.kind != LogKind::Exception) << line.text;
}

}
}

#include "engine/scene/World.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/ProcedureManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/start/Components.hpp"
#include "support/BuiltGame.hpp"
#include "support/LogRecorder.hpp"
#include "support/ReferencePicture.hpp"
#include "support/StorageTest.hpp"
#include "support/TemporaryFolder.hpp"

namespace Proj_vekt {
namespace {

using UI::MainMenu::Proj_tavriLoadingUI;

struct StartTest : StorageTest, BuiltGame {
    StartTest() {
        ConfigMgr::Instance().IsInitialize = false; // other tests have their own tables
        OpenContent({&RegisterGameClasses}, Surface::Offscreen);
    }
    ~StartTest() override { LeaveGame(); }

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

TEST_F(StartTest, TellsThatTheHomeScreenIsDamaged) {
    namespace fs = std::filesystem;
    const fs::path whole = fs::absolute(Folders().streamingAssets);
    const TemporaryFolder folder;
    for (const fs::directory_entry& each : fs::recursive_directory_iterator(whole)) {
        const fs::path copy = folder.path / each.path().lexically_relative(whole);
        if (each.is_directory())
            fs::create_directory(copy);
        else if (each.path().stem() != "menutabui.prefab")
            fs::create_symlink(each.path(), copy);
    }
    Folders().streamingAssets = folder.path;
    LogRecorder log;
    GameCollection::APPInfo::InitializeApp();
    LoadScene("Launcher");
    RunUntil([&] { return log.Has("The home screen can't be read"); });
}

TEST_F(StartTest, TheGameCanBeLeftAndStartedAgain) {
    LogRecorder log;
    GameCollection::APPInfo::InitializeApp();
    LoadScene("Launcher");
    RunUntil(&HasLoaded);
    RunFrame(0.02);
    ExpectPicture("loading");
    EXPECT_FALSE(RaycastAll({100, 30}).empty()) << "taps would reach the home screen behind the picture";
    std::size_t objects = 0;
    Ref<RenderTexture> heroes = GameControl::I().SceneRoot->CommanderCamera->target;
    for (int round = 0; round < 2; ++round) {
        GameFrameEntry::StartGame("Proj_vekt", "");
        RunUntil([] { return Entries() == 0; });
        RunUntil(&HasLoaded);
        EXPECT_FALSE(heroes) << "much memory";
        heroes = GameControl::I().SceneRoot->CommanderCamera->target;
        if (round == 0) objects = TheWorld().Roots().size();
        EXPECT_EQ(TheWorld().Roots().size(), objects);
    }
    for (const LogLine& line : log.lines)
        EXPECT_TRUE(line.kind != LogKind::Error && line.kind != LogKind::Exception) << line.text;
}

}
}

// Plays the second game; tools/levels.sh calls it.
#include "app/host/DesktopHost.hpp"
#include "common/Components.hpp"
#include "common/shell/APPInfo.hpp"
#include "debugger/DebuggerSystem.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/base/Text.hpp"
#include "framework/Components.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/Components.hpp"
#include "modes/Components.hpp"
#include "sdk/Components.hpp"
#include "sdk/SdkServices.hpp"
#include "tools/second/SecondRun.hpp"

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fputs("play-second LAST [switches of the game]\nPlays the levels up to the last one; 0: nobody plays.\n",
                   stderr);
        return 2;
    }
    SecondRun run(engine::ParseInt(argv[1]).value_or(0));
    argv[1] = argv[0];
    std::optional<host::DesktopHost> host;
    return engine::TheApplication().Run(argc - 1, argv + 1, [&] {
        GameFramework::RegisterFrameworkClasses();
        GameFramework::RegisterSdkClasses();
        GameFramework::RegisterCommonClasses();
        Proj_vekt::RegisterGameClasses();
        Proj_morlu::RegisterModeClasses();
        host.emplace();
        GameFramework::SdkServices::Connect();
        GameCollection::APPInfo::InitializeApp();
        if (engine::TheApplication().WantsDebugger())
            GameFramework::KeptComponent<GameFramework::DebuggerSystem>("Debugger");
        GameFramework::UserDataPrefs::OnInit();
        GameFramework::GlobalData::ReruRizaMainGame = std::string("Proj_morlu");
        engine::LoadScene("Launcher");
        run.Start();
    });
}

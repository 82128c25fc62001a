// Plays levels in the real game: see tools/levels.sh.
#include "app/host/DesktopHost.hpp"
#include "common/Components.hpp"
#include "common/shell/APPInfo.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/base/Numbers.hpp"
#include "framework/Components.hpp"
#include "game/Components.hpp"
#include "sdk/Components.hpp"
#include "sdk/SdkServices.hpp"
#include "tools/levels/LevelRun.hpp"
#include <cstdio>

// play-levels FIRST LAST BATTLES [switches of the game]
int main(int argc, char** argv) {
    if (argc < 4) {
        std::fputs("play-levels FIRST LAST BATTLES [switches of the game]\n"
                   "0 battles: shows the first level, without a player.\n",
                   stderr);
        return 2;
    }
    LevelRun run(engine::ParseInt(argv[1]).value_or(0), engine::ParseInt(argv[2]).value_or(0),
                 engine::ParseInt(argv[3]).value_or(0));
    argv[3] = argv[0];
    std::optional<host::DesktopHost> host;
    return engine::TheApplication().Run(argc - 3, argv + 3, [&] {
        GameFramework::RegisterFrameworkClasses();
        GameFramework::RegisterSdkClasses();
        GameFramework::RegisterCommonClasses();
        Proj_vekt::RegisterGameClasses();
        host.emplace();
        GameFramework::SdkServices::Connect();
        GameCollection::APPInfo::InitializeApp();
        engine::LoadScene("Launcher");
        run.Start();
    });
}

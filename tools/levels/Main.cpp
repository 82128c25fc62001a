// Plays levels in the real game: see tools/levels.sh.
#include "app/host/DesktopHost.hpp"
#include "common/Components.hpp"
#include "common/shell/APPInfo.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "framework/Components.hpp"
#include "game/Components.hpp"
#include "sdk/Components.hpp"
#include "sdk/SdkServices.hpp"
#include "tools/levels/LevelRun.hpp"
#include <algorithm>
#include <cstdio>

// play-levels LEVEL,LEVEL... BATTLES [SKILL] [switches of the game]
int main(int argc, char** argv) {
    if (argc < 3) {
        std::fputs("play-levels LEVEL,LEVEL... BATTLES [SKILL] [switches of the game]\n"
                   "0 battles: shows the first level, without a player.\n",
                   stderr);
        return 2;
    }
    std::vector<int> levels;
    for (std::string_view level : engine::Split(argv[1], ",")) levels.push_back(engine::ParseInt(level).value_or(0));
    std::optional<Proj_vekt::SkillType> skill;
    if (argc > 3 && argv[3][0] != '-')
        skill = static_cast<Proj_vekt::SkillType>(std::clamp(engine::ParseInt(argv[3]).value_or(0), 0, 18));
    LevelRun run(levels, engine::ParseInt(argv[2]).value_or(0), skill);
    const int own = skill ? 3 : 2;
    argv[own] = argv[0];
    std::optional<host::DesktopHost> host;
    return engine::TheApplication().Run(argc - own, argv + own, [&] {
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

// Plays levels in the real game: see tools/levels.sh.
#include "app/program/Program.hpp"
#include "engine/base/Text.hpp"
#include "tools/levels/LevelRun.hpp"
#include <algorithm>
#include <cstdio>

// play-levels LEVEL,LEVEL... BATTLES [SKILL] [switches of the game]
int main(int argc, char** argv) {
    if (argc < 3) {
        std::fputs("play-levels LEVEL,LEVEL... BATTLES [SKILL] [switches of the game]\n"
                   "With 0 battles it shows the first level, and nobody plays.\n",
                   stderr);
        return 2;
    }
    std::vector<int> levels;
    for (std::string_view level : engine::Split(argv[1], ",")) levels.push_back(engine::ParseInt(level).value_or(0));
    std::optional<Proj_vekt::SkillType> skill;
    if (argc > 3 && argv[3][0] != '-')
        skill = static_cast<Proj_vekt::SkillType>(std::max(engine::ParseInt(argv[3]).value_or(0), 0));
    LevelRun run(levels, engine::ParseInt(argv[2]).value_or(0), skill);
    const int own = skill ? 3 : 2;
    argv[own] = argv[0];
    return RunGames(argc - own, argv + own, [&] { run.Start(); });
}

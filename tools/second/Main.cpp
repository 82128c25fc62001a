// Plays the second game; tools/levels.sh calls it.
#include "app/program/Program.hpp"
#include "engine/base/Text.hpp"
#include "framework/storage/GlobalData.hpp"
#include "tools/second/SecondRun.hpp"
#include <cstdio>

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fputs("play-second LAST [switches of the game]\nPlays the levels up to LAST; 0 only starts the game.\n",
                   stderr);
        return 2;
    }
    SecondRun run(engine::ParseInt(argv[1]).value_or(0));
    argv[1] = argv[0];
    return RunGames(argc - 1, argv + 1, [&] {
        GameFramework::UserDataPrefs::OnInit();
        GameFramework::GlobalData::ReruRizaMainGame = std::string("Proj_morlu");
        run.Start();
    });
}

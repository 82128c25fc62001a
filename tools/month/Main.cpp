// Plays both games for days: see tools/month.sh.
#include "app/program/Program.hpp"
#include "engine/base/Text.hpp"
#include "tools/month/MonthPlayer.hpp"
#include <cstdio>

// play-month TAPS [switches of the game]
int main(int argc, char** argv) {
    const std::optional<int> taps = argc > 1 ? engine::ParseInt(argv[1]) : std::nullopt;
    if (!taps) {
        std::fputs("play-month TAPS [switches of the game]\nPlays for a day of so many taps.\n", stderr);
        return 2;
    }
    Referee referee;
    MonthPlayer player(referee, *taps);
    referee.Listen();
    argv[1] = argv[0];
    return RunGames(argc - 1, argv + 1, [&] {
        referee.Start();
        player.Start();
    });
}

// Plays both games for days: see tools/month.sh.
#include "app/program/Program.hpp"
#include "engine/base/Text.hpp"
#include "tools/month/BlindPlayer.hpp"
#include "tools/month/MonthPlayer.hpp"
#include <cstdio>

// play-month TAPS|blind [switches of the game]
int main(int argc, char** argv) {
    const bool isBlind = argc > 1 && std::string_view(argv[1]) == "blind";
    const std::optional<int> taps = argc > 1 ? engine::ParseInt(argv[1]) : std::nullopt;
    if (!taps && !isBlind) {
        std::fputs("play-month TAPS|blind [switches of the game]\nPlays a day with this many taps, or taps blindly.\n",
                   stderr);
        return 2;
    }
    Referee referee;
    referee.Listen();
    std::optional<Phone> phone; // created once the seed is set
    std::optional<MonthPlayer> player;
    std::optional<BlindPlayer> blind;
    argv[1] = argv[0];
    const int result = RunGames(argc - 1, argv + 1, [&] {
        phone.emplace().Start();
        referee.Start();
        isBlind ? blind.emplace(referee, *phone).Start() : player.emplace(referee, *taps).Start();
    });
    std::printf("played %d frames\n", referee.Frames());
    return result;
}

// Trains and tests the arena's opponent in the real game: see tools/opponent.sh.
#include "app/program/Program.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "tools/opponent/Duel.hpp"
#include "tools/opponent/Grades.hpp"
#include "tools/opponent/Training.hpp"
#include <cstdio>

using namespace engine;
using namespace Proj_vekt;

namespace {

constexpr const char* Stored = "content/towers/agents/OpponentNetwork.txt";

class Run : public RoutineHost {
public:
    explicit Run(std::string_view task) : task_(task) {}
    void Start() { StartRoutine(Play()); }

private:
    Routine Play() {
        co_await TakeArena();
        int exitCode = 1;
        try {
            exitCode = Do();
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
        }
        TheApplication().Quit(exitCode);
    }
    int Do() const {
        const std::string text = FileExists(Stored) ? ReadTextFile(Stored) : "";
        if (std::optional<int> battles = ParseInt(task_)) {
            WriteFile(Stored, TrainOpponent(text, *battles));
            return 0;
        }
        const std::optional<ActionNetwork> network = ActionNetwork::Parse(text);
        if (!network) throw Error(std::string("There is no network in ") + Stored);
        if (task_ == "table") {
            PrintGrades(*network);
            return 0;
        }
        constexpr int Least = 70;
        const int won = TryOpponent(*network);
        std::printf("The arena's opponent wins %d %% against the strongest camp.\n", won);
        if (won < Least) std::puts("The rules have changed too much for it. Train it anew: tools/opponent.sh train");
        return won < Least;
    }

    std::string task_;
};

}

// play-opponent BATTLES|table|try [switches of the game]
int main(int argc, char** argv) {
    if (argc < 2) {
        std::fputs("play-opponent BATTLES|table|try [switches of the game]\n", stderr);
        return 2;
    }
    SetConsoleLog(ConsoleLog::Nothing); // only results
    Run run(argv[1]);
    argv[1] = argv[0];
    return RunGames(argc - 1, argv + 1, [&] { run.Start(); });
}

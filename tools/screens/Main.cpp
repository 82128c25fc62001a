// Takes pictures of all screens in the real games: see tools/screens.sh.
#include "app/program/Program.hpp"
#include "engine/base/Text.hpp"
#include "framework/storage/GlobalData.hpp"
#include "tools/screens/ScreenRun.hpp"
#include <cstdio>

int main(int argc, char** argv) {
    if (argc < 4) {
        std::fputs("picture-screens main|second FOLDER all|NAME,NAME... [switches of the game]\n", stderr);
        return 2;
    }
    const std::string game = argv[1], names = argv[3];
    std::vector<std::string> wanted;
    if (names != "all")
        for (std::string_view name : engine::Split(names, ",")) wanted.emplace_back(name);
    const bool isSecond = game == "second";
    const std::unique_ptr<ScreenRun> run =
        isSecond ? MakeSecondScreens(argv[2], wanted) : MakeMainScreens(argv[2], wanted);
    argv[3] = argv[0];
    return RunGames(argc - 3, argv + 3, [&] {
        if (isSecond) {
            GameFramework::UserDataPrefs::OnInit();
            GameFramework::GlobalData::ReruRizaMainGame = std::string("Proj_morlu");
        }
        run->Start();
    });
}

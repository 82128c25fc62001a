#include "app/program/Games.hpp"
#include "engine/app/Components.hpp"
#include "tools/content/Builder.hpp"
#include <fcntl.h>
#include <iostream>
#include <sys/file.h>

// The font and instrument libraries keep what they have read until the program ends.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\nleak:libglib\nleak:libSDL3\n"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

// content-builder ROOT OUTPUT [--encipher]
int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "content-builder ROOT OUTPUT [--encipher]\n";
        return 2;
    }
    content::BuildSettings settings{arguments[1], arguments[2], count > 3 && arguments[3] == std::string("--encipher")};
    content::fs::create_directories(settings.output);
    // The builds of the game and of the tests share the output.
    flock(open((settings.output / "lock").c_str(), O_CREAT | O_RDWR, 0644), LOCK_EX);

    engine::RegisterEngineClasses();
    RegisterGames();
    std::vector<content::Problem> problems;
    try {
        problems = content::BuildContent(settings);
    } catch (const std::exception& error) {
        problems.push_back({settings.root / "content", 0, error.what()});
    }
    for (const content::Problem& problem : problems)
        std::cerr << problem.file.lexically_relative(settings.root).string() << ":" << problem.line
                  << ": error: " << problem.text << "\n";
    return problems.empty() ? 0 : 1;
}

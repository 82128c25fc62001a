#pragma once
#include "engine/time/Date.hpp"
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The options from the program's command line; Help lists them.
struct Switches {
    bool help = false, offscreen = false, noDraw = false, debugger = false;
    int width = 0, height = 0; // 0: a phone's shape, as large as the display allows
    std::string dataFolder, logFile, inputFile;
    std::optional<std::uint32_t> seed;
    double step = 0;           // 0: real time
    Date date{2025, 1, 1, 12}; // at the start of a run with a fixed step
    int frames = 0;            // 0: no end
    struct Shot {
        int frame;
        std::string file;
    };
    std::vector<Shot> shots;

    // Throws Error for anything it doesn't know.
    static Switches Parse(int count, const char* const* arguments);
    static std::string Help();
};

}

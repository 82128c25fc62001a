#pragma once
#include <cstdint>
#include <string>
#include <vector>

// What the device and the system report about themselves, for tools. Unknown values are "" or 0.
namespace engine {

struct MachineFacts {
    std::string name, processor, language;         // "en_US"
    int processors = 0, megahertz = 0, memory = 0; // MB
};
// Read once.
const MachineFacts& ThisMachine();

struct Battery {
    std::string state; // "Charging"
    float level = -1;  // 0 to 1, below 0 when unknown
};
Battery ReadBattery();

struct DisplayMode {
    int width = 0, height = 0, rate = 0;
};
struct DisplayFacts {
    DisplayMode mode;
    std::vector<DisplayMode> modes; // all that the screen supports
    std::string fullScreen;         // "Windowed"
    std::string orientation;        // "LandscapeLeft"
    bool cursorVisible = false, cursorLocked = false, focused = false, staysAwake = false;
};
// Everything is unknown without a window.
DisplayFacts ReadDisplay();

bool HasTouchScreen();

// Of the whole program, in bytes; cheap enough for every frame.
std::int64_t ProcessMemory();
// The allocator's memory in bytes: what is in use, and what it has taken from the system.
struct HeapMemory {
    std::int64_t used = 0, reserved = 0;
};
HeapMemory ReadHeap();

}

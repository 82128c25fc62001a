#include "engine/app/DeviceFacts.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include <SDL.h>
#include <fstream>
#include <malloc.h>
#include <unistd.h>

namespace engine {
namespace {

// The first value of this name in a file of lines "name : value".
std::string ValueIn(const char* file, std::string_view name) {
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);) {
        std::size_t colon = line.find(':');
        if (line.starts_with(name) && colon != std::string::npos && colon + 2 < line.size())
            return line.substr(colon + 2);
    }
    return {};
}

MachineFacts ReadMachine() {
    MachineFacts facts;
    char name[256] = {};
    if (gethostname(name, sizeof name - 1) == 0) facts.name = name;
    facts.processor = ValueIn("/proc/cpuinfo", "model name");
    facts.processors = SDL_GetCPUCount();
    facts.megahertz = std::atoi(ValueIn("/proc/cpuinfo", "cpu MHz").c_str());
    facts.memory = SDL_GetSystemRAM();
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language) facts.language = locales->language;
        if (locales->language && locales->country) facts.language += std::string("_") + locales->country;
        SDL_free(locales);
    }
    return facts;
}

const char* NameOf(SDL_DisplayOrientation orientation) {
    switch (orientation) {
    case SDL_ORIENTATION_PORTRAIT: return "Portrait";
    case SDL_ORIENTATION_PORTRAIT_FLIPPED: return "PortraitUpsideDown";
    case SDL_ORIENTATION_LANDSCAPE: return "LandscapeLeft";
    case SDL_ORIENTATION_LANDSCAPE_FLIPPED: return "LandscapeRight";
    default: return "Unknown";
    }
}

DisplayMode ToMode(const SDL_DisplayMode& mode) { return {mode.w, mode.h, mode.refresh_rate}; }

}

const MachineFacts& ThisMachine() {
    static const MachineFacts facts = ReadMachine();
    return facts;
}

// Asking the system takes long, and a battery changes slowly.
Battery ReadBattery() {
    constexpr double Seconds = 5;
    static Battery battery;
    static double due = 0;
    if (Time().UnscaledTime() < due) return battery;
    due = Time().UnscaledTime() + Seconds;
    int percent = -1;
    switch (SDL_GetPowerInfo(nullptr, &percent)) {
    case SDL_POWERSTATE_ON_BATTERY: battery.state = "Discharging"; break;
    case SDL_POWERSTATE_CHARGING: battery.state = "Charging"; break;
    case SDL_POWERSTATE_CHARGED: battery.state = "Full"; break;
    case SDL_POWERSTATE_NO_BATTERY: battery.state = "NotPresent"; break;
    case SDL_POWERSTATE_UNKNOWN: battery.state = "Unknown"; break;
    }
    battery.level = percent < 0 ? -1 : static_cast<float>(percent) / 100;
    return battery;
}

DisplayFacts ReadDisplay() {
    DisplayFacts facts;
    SDL_Window* window = TheScreen().Window();
    if (!window) return facts;
    int display = SDL_GetWindowDisplayIndex(window);
    SDL_DisplayMode mode{};
    if (SDL_GetCurrentDisplayMode(display, &mode) == 0) facts.mode = ToMode(mode);
    for (int i = 0; i < SDL_GetNumDisplayModes(display); ++i)
        if (SDL_GetDisplayMode(display, i, &mode) == 0) facts.modes.push_back(ToMode(mode));
    facts.orientation = NameOf(SDL_GetDisplayOrientation(display));
    Uint32 flags = SDL_GetWindowFlags(window);
    bool desktop = (flags & SDL_WINDOW_FULLSCREEN_DESKTOP) == SDL_WINDOW_FULLSCREEN_DESKTOP;
    facts.fullScreen = desktop                         ? "FullScreenWindow"
                       : flags & SDL_WINDOW_FULLSCREEN ? "ExclusiveFullScreen"
                                                       : "Windowed";
    facts.cursorVisible = SDL_ShowCursor(SDL_QUERY) == SDL_ENABLE;
    facts.cursorLocked = SDL_GetRelativeMouseMode();
    facts.focused = flags & SDL_WINDOW_INPUT_FOCUS;
    facts.staysAwake = !SDL_IsScreenSaverEnabled();
    return facts;
}

bool HasTouchScreen() {
    for (int i = 0; i < SDL_GetNumTouchDevices(); ++i)
        if (SDL_GetTouchDeviceType(SDL_GetTouchDevice(i)) == SDL_TOUCH_DEVICE_DIRECT) return true;
    return false;
}

std::int64_t ProcessMemory() {
    std::ifstream file("/proc/self/statm");
    std::int64_t all = 0, resident = 0;
    file >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE);
}

HeapMemory ReadHeap() {
    const struct mallinfo2 info = mallinfo2();
    return {static_cast<std::int64_t>(info.uordblks + info.hblkhd),
            static_cast<std::int64_t>(info.arena + info.hblkhd)};
}

}

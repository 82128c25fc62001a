#include "engine/app/Switches.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"

namespace engine {
namespace {

// A number that isn't negative.
double Number(const std::string& text) {
    const std::optional<double> number = ParseDouble(text);
    if (!number || *number < 0) throw Error("\"" + text + "\" is no number from 0 up");
    return *number;
}
int WholeNumber(const std::string& text) { return Truncate<int>(Number(text)); }

// The parts before and after the first separator.
std::pair<std::string, std::string> Halves(const std::string& text, char separator) {
    const std::size_t place = text.find(separator);
    if (place == std::string::npos) throw Error("\"" + text + "\" lacks a \"" + separator + "\"");
    return {text.substr(0, place), text.substr(place + 1)};
}

struct Switch {
    std::string_view name, argument, help;
    void (*apply)(Switches&, const std::string&);
};

const Switch all[] = {
    {"--offscreen", "", "draw without a window", [](Switches& s, const std::string&) { s.offscreen = true; }},
    {"--no-draw", "", "draw nothing at all", [](Switches& s, const std::string&) { s.noDraw = true; }},
    {"--size", "WxH", "size of the window or picture; by default a phone's",
     [](Switches& s, const std::string& text) {
         const auto [width, height] = Halves(text, 'x');
         s.width = WholeNumber(width);
         s.height = WholeNumber(height);
     }},
    {"--data", "DIR", "folder for the saves and the log",
     [](Switches& s, const std::string& text) { s.dataFolder = text; }},
    {"--seed", "N", "make chance the same in every run",
     [](Switches& s, const std::string& text) { s.seed = Truncate<std::uint32_t>(Number(text)); }},
    {"--step", "SECONDS", "game time of a frame; runs as fast as the machine can",
     [](Switches& s, const std::string& text) { s.step = Number(text); }},
    {"--date", "DATE", "start a run with --step at this time: \"2024-12-31 23:59:00\"",
     [](Switches& s, const std::string& text) {
         const std::optional<Date> date = Date::Parse(text);
         if (!date) throw Error("\"" + text + "\" is no date");
         s.date = *date;
     }},
    {"--frames", "N", "quit after N frames",
     [](Switches& s, const std::string& text) { s.frames = WholeNumber(text); }},
    {"--shot", "FRAME:FILE.png", "save a frame as a picture; may be repeated",
     [](Switches& s, const std::string& text) {
         const auto [frame, file] = Halves(text, ':');
         s.shots.push_back({WholeNumber(frame), file});
     }},
    {"--input", "FILE", "play a script of taps, drags and keys (see engine/app/InputScript.hpp)",
     [](Switches& s, const std::string& text) { s.inputFile = text; }},
    {"--log", "FILE", "also write the whole log to this file",
     [](Switches& s, const std::string& text) { s.logFile = text; }},
    {"--debugger", "", "run as a test build: testers' tools, and the whole log in the terminal",
     [](Switches& s, const std::string&) { s.debugger = true; }},
    {"--help", "", "show this list", [](Switches& s, const std::string&) { s.help = true; }},
};

}

Switches Switches::Parse(int count, const char* const* arguments) {
    Switches switches;
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        const auto* found =
            std::find_if(std::begin(all), std::end(all), [&](const Switch& s) { return s.name == name; });
        if (found == std::end(all)) throw Error("There is no switch " + name + "; --help lists them");
        if (!found->argument.empty() && ++i == count) throw Error(name + " needs " + std::string(found->argument));
        try {
            found->apply(switches, found->argument.empty() ? "" : arguments[i]);
        } catch (const Error& error) {
            throw Error(name + " " + std::string(found->argument) + ": " + error.what());
        }
    }
    return switches;
}

std::string Switches::Help() {
    std::string text;
    for (const Switch& each : all) {
        std::string line = "  " + std::string(each.name) + " " + std::string(each.argument);
        line.resize(std::max<std::size_t>(line.size() + 1, 26), ' ');
        text += line + std::string(each.help) + "\n";
    }
    return text;
}

}

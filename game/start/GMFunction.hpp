#pragma once
#include <string>
#include <vector>

namespace Proj_vekt {

// The main game's commands for testers. The debugger lists them in this order, with an input field. Input that a
// command can't read is logged and changes nothing.
struct GMFunction {
    struct Command {
        const char* label;
        void (*run)(const std::string& input);
    };
    static const std::vector<Command>& Commands();
};

}

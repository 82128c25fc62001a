#pragma once
#include <string_view>

namespace GameFramework {

// Marks a data manager of a game (see GameClasses).
struct ModelRegister {
    std::string_view GameName;
    // Its data goes to the player's account too.
    bool AutoSyn = true;
};

}

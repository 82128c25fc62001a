#pragma once
#include "common/Components.hpp"
#include "framework/Components.hpp"
#include "game/start/Components.hpp"
#include "modes/Components.hpp"
#include "sdk/Components.hpp"

// Registers the classes that content refers to, for the program and for the tool that builds the content.
inline void RegisterGames() {
    GameFramework::RegisterFrameworkClasses();
    GameFramework::RegisterSdkClasses();
    GameFramework::RegisterCommonClasses();
    Proj_vekt::RegisterGameClasses();
    Proj_morlu::RegisterModeClasses();
}

#pragma once
#include "common/Components.hpp"
#include "framework/Components.hpp"
#include "game/start/Components.hpp"
#include "modes/Components.hpp"
#include "sdk/Components.hpp"

// Makes the classes known that content names: to the program, and to the builder of the content.
inline void RegisterGames() {
    GameFramework::RegisterFrameworkClasses();
    GameFramework::RegisterSdkClasses();
    GameFramework::RegisterCommonClasses();
    Proj_vekt::RegisterGameClasses();
    Proj_morlu::RegisterModeClasses();
}

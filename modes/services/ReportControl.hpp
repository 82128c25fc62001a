#pragma once
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// What the analytics learn of this game.
struct ReportControl {
    static void Report_game_start();
    static void Report_game_complete();
    static void Report_game_fail();
    static void Report_GetCharacter(int characterId);
    // Two of them were merged.
    static void Report_CompoundCharacter(int characterId);
};

}

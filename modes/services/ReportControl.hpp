#pragma once
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// What this game reports to the analytics.
struct ReportControl {
    static void Report_game_start();
    static void Report_game_complete();
    static void Report_game_fail();
    static void Report_GetCharacter(int characterId);
    // Reports that two of them were merged.
    static void Report_CompoundCharacter(int characterId);
};

}

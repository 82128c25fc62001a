#pragma once
#include <string>

namespace Proj_vekt {

// Which level is being played: the player's own, an earlier one chosen in the stage list, or a special one.
struct PlayedLevel {
    static int CurLevel();
    static std::string CurLevelText() { return std::to_string(CurLevel()); }
    static int RealCurLevel(); // how far the player has got
    static bool IsStageSelect() { return isStageSelect && SelectLevel < RealCurLevel(); }

    // LevelControl sets these when a level starts.
    static inline bool isStageSelect = false;
    static inline int SelectLevel = 0;
    enum SpecialLevelState { NotSpecial, FestivalLevel, ChallengeLevel };
    static inline int specialLevelState = NotSpecial;
    static inline int SpecialLevel = 0;

    // How long the battlefield stays in view after the end, in seconds.
    static constexpr float time_finish_delay = 1;
};

}

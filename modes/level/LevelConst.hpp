#pragma once
#include "modes/config/Rows.hpp"
#include "modes/fight/FightUserData.hpp"

namespace Proj_morlu {

struct LevelConst {
    static constexpr const char* Level_SceneName = "GameScene";
    // Its objects.
    static constexpr const char* Level_Camera = "LevelCamera";
    static constexpr const char* Level_Plane = "Plane";
    static constexpr const char* Level_PlayerArea = "PlayerArea";
    static constexpr const char* Level_EnemyArea = "EnemyArea";
    // The reached level among the stored settings.
    static constexpr const char* MorluLevelId_Global_Key = "MorluLevelId";

    // The enemies of a level. They stand in the table as "1001;0;0;2001...", cell by cell; 0 is an empty one.
    static std::vector<Fight::CharacterGridData> GetCharacterGridDatas(const LevelConfig* level);
};

}

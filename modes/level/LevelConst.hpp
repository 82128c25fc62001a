#pragma once
#include "modes/config/Rows.hpp"
#include "modes/fight/FightUserData.hpp"

namespace Proj_morlu {

struct LevelConst {
    static constexpr const char* Level_SceneName = "GameScene";
    // Objects in that scene.
    static constexpr const char* Level_Camera = "LevelCamera";
    static constexpr const char* Level_Plane = "Plane";
    static constexpr const char* Level_PlayerArea = "PlayerArea";
    static constexpr const char* Level_EnemyArea = "EnemyArea";
    // The key of the level reached, in the stored settings.
    static constexpr const char* MorluLevelId_Global_Key = "MorluLevelId";

    // The enemies of a level. The table lists them cell by cell, as in "1001;0;0;2001..."; 0 is an empty cell.
    static std::vector<Fight::CharacterGridData> GetCharacterGridDatas(const LevelConfig* level);
};

}

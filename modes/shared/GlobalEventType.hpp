#pragma once
#include "framework/core/GlobalEventType.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// The messages of this game, in addition to those of the framework, and what they carry.
struct GlobalEventType : GameFramework::GlobalEventType {
    static constexpr const char* Fight_UnderAttack = "Fight_Attack"; // SkillBase, CharacterBase that was hit
    static constexpr const char* Fight_Dead = "Fight_Dead";          // CharacterBase
    static constexpr const char* Fight_Start = "Fight_Start";
    static constexpr const char* Character_Compound = "Character_Compound";
    static constexpr const char* Character_Move = "Character_Move";     // Cell from, Cell to
    static constexpr const char* Character_Create = "Character_Create"; // CharacterType
    static constexpr const char* Character_UnlockNew = "Character_UnlockNew";
    static constexpr const char* Level_SettleOver = "Level_SettleOver"; // a result screen has closed
    static constexpr const char* UI_Bag_Open = "UI_Bag_Open";
    static constexpr const char* UI_Bag_Refresh = "UI_Bag_Refresh";
    static constexpr const char* UI_Bag_StartMove = "UI_Bag_StartMove";
    static constexpr const char* UI_Bag_EndMove = "UI_Bag_EndMove";
    static constexpr const char* Input_MouseDown = "Input_MouseDown";
    static constexpr const char* Input_MouseUp = "Input_MouseUp";                 // a drag from the bag has ended
    static constexpr const char* Relax_ChangeGameState = "Relax_ChangeGameState"; // the GameState to change to
    static constexpr const char* Relax_Skip = "Relax_Skip";
    static constexpr const char* Item_RefreshGold = "Item_RefreshGold";
    static constexpr const char* Skin_SkinItemRefresh = "Skin_SkinItemRefresh";
};

}

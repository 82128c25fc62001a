#pragma once
#include "framework/core/GlobalEventType.hpp"

namespace Proj_vekt {

// The main game's messages, in addition to the framework's.
struct GlobalEventType : GameFramework::GlobalEventType {
    static constexpr const char* ToolChange = "ToolChange";           // the kind of goods; true: update the top bar too
    static constexpr const char* CommodityChange = "CommodityChange"; // after a purchase
    static constexpr const char* ChooseSkin = "ChooseSkin";           // the skin's record
    static constexpr const char* ChooseScene = "ChooseScene";         // the scene's id
    static constexpr const char* ChooseSoldier = "ChooseSoldier";     // the slot, 1 to 3
    static constexpr const char* RotateSoldier = "RotateSoldier";     // the kind of skin that the shop shows
    static constexpr const char* CheckUISortAfterStartUIShow = "CheckUISortAfterStartUIShow";
    static constexpr const char* RefreshNetTime = "RefreshNetTime";
    static constexpr const char* Time_NewDay = "Time_NewDay";
    static constexpr const char* LoadStartingUI = "LoadStartingUI";
    static constexpr const char* WarWin = "WarWin";
    static constexpr const char* NameChange = "NameChange";             // also sent for a new portrait
    static constexpr const char* BossHealthChange = "BossHealthChange"; // the health
    static constexpr const char* ValnetineStatueChanged = "ValnetineStatueChanged";
    static constexpr const char* ShowCaiDaiEff = "ShowCaiDaiEff";
    static constexpr const char* SetGuideActive = "SetGuideActive"; // false hides the guide
    static constexpr const char* AddLoopTime = "AddLoopTime";
    static constexpr const char* RemoveLoop = "RemoveLoop";
    static constexpr const char* RefreshUI = "RefreshUI";
};

}

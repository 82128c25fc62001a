#pragma once
#include "framework/media/EffectModule.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Ids in the table of effects.
struct EffectDefine {
    static constexpr int UI_Supply_Light = 1001;
    static constexpr int UI_NewCharacter_Light = 1002;
    static constexpr int UI_Offline_Light = 1003;
    static constexpr int UI_Game_Gold = 1004;
    static constexpr int UI_Win_Title = 1005;
    static constexpr int UI_Win_Light = 1006;
    static constexpr int UI_Win_Gold = 1007;
    static constexpr float UI_Win_Gold_Time = 1.5f;
    static constexpr int Scene_Purchase = 3101;
    static constexpr int Scene_Compound = 3102;

    // Returns the id with which EffectModule closes it. -1 leaves layer and order to the effect.
    static int PlayEffect(int effectId, Vec3 position, Ref<SceneObject> parent = nullptr, int sortingLayer = -1,
                          int sortingOrder = -1);
    // Shows it on the battle screen, if that is open.
    static void ShowGoldEffect();
    // Loads the template of an effect for the screens or the field, so that it can be shown without delay.
    static void PreLoadEffect(int effectId);
};

}

#pragma once
#include "engine/render/RenderTexture.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Films the player's best creature, far away from the field, for screens that show it.
struct ModelShowControl {
    static void Init();
    static void Destroy();

    static void ShowModel();
    static void Close();
    static Ref<RenderTexture> FighterTexture();
};

}

#pragma once

namespace Proj_morlu {

struct UIAtlas {
    static constexpr const char* ItemIcon = "ItemIcon";
    static constexpr const char* PublickBG = "PublickBG";
    static constexpr const char* PublickBK = "PublickBK";
    static constexpr const char* Character = "Character";
    static constexpr const char* SkinUI = "SkinUI";
};

}

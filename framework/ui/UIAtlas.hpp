#pragma once

namespace GameFramework {

// The atlases that all screens share.
struct UIAtlas {
    static constexpr const char* PublickIcon = "PublickIcon";
    static constexpr const char* PublickBg = "PublickBK";
    static constexpr const char* ItemIcon = "ItemIcon";
};

}

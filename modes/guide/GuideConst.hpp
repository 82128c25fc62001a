#pragma once
#include "modes/shared/Cell.hpp"

namespace Proj_morlu::Guide {

struct GuideConst {
    static constexpr Vec2 GuideArrowSize{72, 86}; // only the width is used
    static constexpr Cell GuideMoveEnd{0, 2};     // where the player is to move the first creature
    static constexpr float GuideAnimaTime = 1;    // for the finger to go along the arrow once
};

}

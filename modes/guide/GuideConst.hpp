#pragma once
#include "modes/shared/Cell.hpp"

namespace Proj_morlu::Guide {

struct GuideConst {
    static constexpr Vec2 GuideArrowSize{72, 86}; // its width counts
    static constexpr Cell GuideMoveEnd{0, 2};     // where the first creature is to go
    static constexpr float GuideAnimaTime = 1;    // for one way of the finger
};

}

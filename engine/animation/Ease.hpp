#pragma once
#include "engine/base/Fields.hpp"

namespace engine {

// How a tween runs from its start to its end. "In" starts slowly, "Out" ends slowly; Back overshoots, Bounce falls and
// jumps, the others differ in strength.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
                    InQuart, OutQuart, InOutQuart, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack,
                    OutBack, InOutBack, InBounce, OutBounce, InOutBounce)

// The way covered, from 0 to 1, after the share t of the time.
float Eased(Ease ease, float t);

}

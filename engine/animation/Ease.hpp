#pragma once
#include "engine/base/Fields.hpp"

namespace engine {

// How a tween gets from its start to its end. "In" starts slowly, "Out" ends slowly; Back overshoots, Bounce bounces
// like a ball, the others differ in strength.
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

// How far a tween has got, from 0 to 1, after the fraction t of its time.
float Eased(Ease ease, float t);

}

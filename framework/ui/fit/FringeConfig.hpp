#pragma once

namespace GameFramework {

// How much room a notch takes at the two ends of the screen, in canvas units: the top (left of a landscape game) and the
// opposite one.
struct FringeConfig {
    float LeftOffset = 0, RightOffset = 0;
};

}

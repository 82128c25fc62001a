#pragma once

namespace GameFramework {

// How much room notches take at the two ends of the screen, in canvas units: at the top (in landscape, the left) and at
// the opposite end.
struct FringeConfig {
    float LeftOffset = 0, RightOffset = 0;
};

}

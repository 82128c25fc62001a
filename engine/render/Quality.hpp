#pragma once
#include <array>

namespace engine {

// The graphics quality that the game asks for. The values are only kept for code that reads them: models have fixed
// light and painted shadows, which cost the same at every level.
struct Quality {
    enum class ShadowMask { ShadowMask, DistanceShadowMask };
    enum class Shadows { Disable, HardOnly, All };
    enum class Resolution { Low, Medium, High, VeryHigh };

    // All levels look the same, so there is one.
    static constexpr std::array<const char*, 1> LevelNames{"Default"};
    int level = 0;
    int pixelLightCount = 0;
    ShadowMask shadowMask = ShadowMask::ShadowMask;
    Shadows shadows = Shadows::Disable;
    Resolution shadowResolution = Resolution::Low;
    float shadowDistance = 50;
    float shadowNearPlaneOffset = 3;
};

inline Quality& TheQuality() {
    static Quality quality;
    return quality;
}

}

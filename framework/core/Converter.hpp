#pragma once

namespace GameFramework::Utility {

// From pixels to lengths on the screen. The start of a game sets the density, in dots per inch.
struct Converter {
    static inline float ScreenDpi = 0;
    // These raise GameFrameworkException before that.
    static float GetCentimetersFromPixels(float pixels) { return GetInchesFromPixels(pixels) * 2.54f; }
    static float GetInchesFromPixels(float pixels);
};

}

#pragma once

namespace GameFramework::Utility {

// Converts pixels to lengths on the screen. The density, in dots per inch, is set when a game starts.
struct Converter {
    static inline float ScreenDpi = 0;
    // These throw GameFrameworkException until then.
    static float GetCentimetersFromPixels(float pixels) { return GetInchesFromPixels(pixels) * 2.54f; }
    static float GetInchesFromPixels(float pixels);
};

}

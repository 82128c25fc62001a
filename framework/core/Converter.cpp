#include "framework/core/Converter.hpp"
#include "framework/core/GameFrameworkException.hpp"

namespace GameFramework::Utility {

float Converter::GetInchesFromPixels(float pixels) {
    if (ScreenDpi <= 0) throw GameFrameworkException("You must set screen DPI first.");
    return pixels / ScreenDpi;
}

}

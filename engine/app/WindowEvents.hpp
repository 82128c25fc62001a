#pragma once
#include <vector>

namespace engine {

enum class WindowNotice { Quit, FocusGained, FocusLost, Paused, Resumed, NewDevice };

// Takes over what the window system has to tell: touches, mouse, keys and text go to the input, a new size to the
// screen, and the rest is answered. Waiting for a word suits an application in the background.
std::vector<WindowNotice> TakeWindowEvents(bool wait);

}

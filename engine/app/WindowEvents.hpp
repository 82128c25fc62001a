#pragma once
#include <vector>

namespace engine {

enum class WindowNotice { Quit, FocusGained, FocusLost, Paused, Resumed, NewDevice };

// Takes the window system's events: touches, mouse, keys and text go to the input, a new size to the screen, and the
// rest is returned. With `wait`, it first waits for an event: use that while the application is in the background.
std::vector<WindowNotice> TakeWindowEvents(bool wait);

}

#pragma once
#include <cstddef>

namespace engine {

class Drawable;

// The drawing step of a frame: fills the draw list of each camera and draws it. The application shows the picture with
// Screen::Present after the frame.
void DrawFrame();

// Of the last frame.
struct DrawStatistics {
    std::size_t drawables = 0, calls = 0, triangles = 0;
};
const DrawStatistics& LastDrawStatistics();

namespace detail {
void AddDrawable(Drawable& drawable);
}

}

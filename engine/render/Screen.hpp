#pragma once
#include "engine/assets/Texture.hpp"

struct SDL_Window;

namespace engine {

enum class Surface {
    Window,
    Offscreen, // draws the same without a display
    None,      // does all work up to the draw lists, but draws nothing
};

// The surface that the player sees. Its size may change at any time: ask for it where it is needed.
class Screen {
public:
    // Raises Error when there is no graphics device for the surface.
    void Open(Surface surface, int width, int height, const std::string& title = {});
    void Close();

    int Width() const { return width_; }
    int Height() const { return height_; }
    // The window was resized.
    void SetSize(int width, int height);
    // Null without a window system.
    SDL_Window* Window() const { return window_; }

    // What the last frame shows, rows from the bottom to the top; transparent with Surface::None.
    std::vector<Pixel> ReadPixels() const;

private:
    SDL_Window* window_ = nullptr;
    int width_ = 1080, height_ = 1920;
};

Screen& TheScreen();

}

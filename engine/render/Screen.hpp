#pragma once
#include "engine/assets/Texture.hpp"
#include <memory>

struct SDL_Window;

namespace engine {

class Device;

enum class Surface {
    Window,
    Offscreen, // draws the same without a display
    None,      // does all work up to the draw lists, but draws nothing
};

// The surface that the player sees. Its size may change at any time: ask for it where it is needed.
class Screen {
public:
    Screen();
    ~Screen();

    // Without a size it has a phone's shape, as large as the display has room for. Raises Error when there is no display or
    // graphics device for the surface.
    void Open(Surface surface, int width, int height, const std::string& title = {});
    void Close();

    // In pixels.
    int Width() const { return width_; }
    int Height() const { return height_; }
    // Takes over the size of the window after it was resized.
    void Resized();
    // Draws with the device that has become current: a phone may take the one before away in the background.
    void RenewDevice();
    // Null with Surface::None.
    SDL_Window* Window() const { return window_; }

    // Shows what was drawn.
    void Present();
    // The picture of the last frame, before it is shown: rows from the bottom to the top. Transparent with Surface::None.
    std::vector<Pixel> ReadPixels() const;

    // Off for frames that nobody will see: all of the game runs, only the drawing step rests.
    void SetDrawing(bool on) { draws_ = on; }
    bool Draws() const { return draws_; }
    // Null with Surface::None, and while nothing is drawn.
    Device* GetDevice() const { return draws_ ? device_.get() : nullptr; }

private:
    // In place of the one before. False where this system has none with this many samples for each pixel.
    bool OpenWindow(const std::string& title, int samples);

    SDL_Window* window_ = nullptr;
    void* context_ = nullptr;
    std::unique_ptr<Device> device_;
    bool isSmooth_ = false; // the window has several samples for each pixel
    bool draws_ = true;
    int width_ = 1080, height_ = 1920;
};

Screen& TheScreen();

}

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

// The surface that the player sees. Its size can change at any time, so ask for it wherever you need it.
class Screen {
public:
    Screen();
    ~Screen();

    // Without a size, it has the shape of a phone, as large as fits on the display. Throws Error if there is no display
    // or graphics device for the surface.
    void Open(Surface surface, int width, int height, const std::string& title = {});
    void Close();

    // In pixels.
    int Width() const { return width_; }
    int Height() const { return height_; }
    // Adopts the window's size after it was resized.
    void Resized();
    // Switches to the device that has become current: a phone can take the old one away while the game is in the
    // background.
    void RenewDevice();
    // Null with Surface::None.
    SDL_Window* Window() const { return window_; }

    // Shows what was drawn.
    void Present();
    // The picture of the last frame, before it is shown: rows from the bottom to the top. Transparent with Surface::None.
    std::vector<Pixel> ReadPixels() const;

    // Turn this off for frames that nobody will see: the whole game runs, but nothing is drawn.
    void SetDrawing(bool on) { draws_ = on; }
    bool Draws() const { return draws_; }
    // Null with Surface::None and while drawing is off.
    Device* GetDevice() const { return draws_ ? device_.get() : nullptr; }

private:
    // Replaces the previous window. Returns false if the system has none with this many samples per pixel.
    bool OpenWindow(const std::string& title, int samples);

    SDL_Window* window_ = nullptr;
    void* context_ = nullptr;
    std::unique_ptr<Device> device_;
    bool isSmooth_ = false; // the window has several samples per pixel
    bool draws_ = true;
    int width_ = 1080, height_ = 1920;
};

Screen& TheScreen();

}

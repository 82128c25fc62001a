#include "engine/render/Screen.hpp"
#include "engine/render/Device.hpp"
#include <SDL.h>
#include <algorithm>

namespace engine {
namespace {

constexpr int DefaultWidth = 540;

// The width of the largest phone that fits on the display, below the title bar of its window.
int WidthForDisplay() {
    constexpr int TitleBar = 40, Most = 1080;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return DefaultWidth;
    return std::min({room.w, (room.h - TitleBar) * 9 / 16, Most});
}

int ValueOf(SDL_GLattr attribute) {
    int value = 0;
    SDL_GL_GetAttribute(attribute, &value);
    return value;
}

}

Screen::Screen() = default;
Screen::~Screen() = default;

Screen& TheScreen() {
    static Screen& screen = *new Screen;
    return screen;
}

void Screen::Open(Surface surface, int width, int height, const std::string& title) {
    Close();
    auto setSize = [&](int phoneWidth) {
        width_ = width > 0 ? width : phoneWidth;
        height_ = height > 0 ? height : phoneWidth * 16 / 9;
    };
    setSize(DefaultWidth);
    draws_ = true;
    if (surface == Surface::None) return;
    SDL_SetHint(SDL_HINT_VIDEODRIVER, surface == Surface::Offscreen ? "offscreen" : "");
    // Otherwise SDL first creates a whole context of another kind, just to ask what the driver can do.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    auto check = [this](bool sound) {
        if (sound) return;
        std::string fault = SDL_GetError();
        Close();
        throw Error("No graphics device to draw with: " + fault);
    };
    check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    if (surface == Surface::Window) {
        if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
            throw Error("There is no display for a window. With --offscreen the game runs without one.");
        setSize(WidthForDisplay());
    }
    isSmooth_ = surface == Surface::Window && OpenWindow(title, DeviceScreen::Samples);
    if (surface == Surface::Window && !window_) { // SDL keeps using the remains of a window that it couldn't finish
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    }
    check(isSmooth_ || OpenWindow(title, 0));
    Resized();
    RenewDevice();
}

void Screen::RenewDevice() {
    context_ = SDL_GL_GetCurrentContext();
    device_ = nullptr;
    device_ = std::make_unique<Device>(isSmooth_);
}

bool Screen::OpenWindow(const std::string& title, int samples) {
    const int color = samples ? 8 : 0, depth = samples ? 24 : 0, stencil = samples ? 8 : 0;
    const std::pair<SDL_GLattr, int> wanted[] = {{SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
                                                 {SDL_GL_CONTEXT_MAJOR_VERSION, 3},
                                                 {SDL_GL_CONTEXT_MINOR_VERSION, 0},
                                                 {SDL_GL_RED_SIZE, color},
                                                 {SDL_GL_GREEN_SIZE, color},
                                                 {SDL_GL_BLUE_SIZE, color},
                                                 {SDL_GL_DEPTH_SIZE, depth},
                                                 {SDL_GL_STENCIL_SIZE, stencil},
                                                 {SDL_GL_MULTISAMPLEBUFFERS, samples ? 1 : 0},
                                                 {SDL_GL_MULTISAMPLESAMPLES, samples}};
    for (const auto& [attribute, value] : wanted) SDL_GL_SetAttribute(attribute, value);
    if (context_) SDL_GL_DeleteContext(context_);
    if (window_) SDL_DestroyWindow(window_);
    window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width_, height_,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    context_ = window_ ? SDL_GL_CreateContext(window_) : nullptr;
    return context_ && std::ranges::all_of(wanted, [](const auto& each) { return ValueOf(each.first) >= each.second; });
}

void Screen::Close() {
    device_.reset();
    if (context_) SDL_GL_DeleteContext(std::exchange(context_, nullptr));
    if (window_) SDL_DestroyWindow(std::exchange(window_, nullptr));
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO); // also after an Open that found no display
}

void Screen::Resized() {
    if (window_) SDL_GL_GetDrawableSize(window_, &width_, &height_);
}

void Screen::Present() {
    if (!device_ || !draws_) return;
    device_->PassToWindow();
    SDL_GL_SwapWindow(window_);
}

std::vector<Pixel> Screen::ReadPixels() const {
    if (device_) return device_->ReadPixels();
    return std::vector<Pixel>(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_));
}

}

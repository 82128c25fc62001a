#include "engine/app/WindowEvents.hpp"
#include "engine/input/Input.hpp"
#include "engine/render/Screen.hpp"
#include <SDL.h>

namespace engine {
namespace {

constexpr int Mouse = 0;

// Window positions start at the upper left corner and, on dense screens, have larger units than pixels.
Vec2 ToPixels(int x, int y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(TheScreen().Window(), &width, &height);
    const auto w = static_cast<float>(TheScreen().Width()), h = static_cast<float>(TheScreen().Height());
    return {static_cast<float>(x) * w / static_cast<float>(width),
            h - static_cast<float>(y) * h / static_cast<float>(height)};
}

void TakeFinger(const SDL_TouchFingerEvent& finger, TouchPhase phase) {
    // SDL reports a lifted finger even if the system has taken over the touch; the phone's application marks those.
    if (phase == TouchPhase::Ended && finger.pressure < 0) phase = TouchPhase::Cancelled;
    // Each touch gets the smallest free number; 0 is the mouse or the first finger.
    static std::vector<SDL_FingerID> fingers;
    constexpr SDL_FingerID free = -1;
    auto place = std::find(fingers.begin(), fingers.end(), finger.fingerId);
    if (place == fingers.end()) place = std::find(fingers.begin(), fingers.end(), free);
    if (place == fingers.end()) place = fingers.insert(place, free);
    *place = phase >= TouchPhase::Ended ? free : finger.fingerId;
    const auto w = static_cast<float>(TheScreen().Width()), h = static_cast<float>(TheScreen().Height());
    TheInput().SendTouch(static_cast<int>(place - fingers.begin()), phase, {finger.x * w, (1 - finger.y) * h},
                         finger.pressure);
}

void TakeButton(const SDL_MouseButtonEvent& button, TouchPhase phase) {
    if (button.button == SDL_BUTTON_LEFT && button.which != SDL_TOUCH_MOUSEID)
        TheInput().SendTouch(Mouse, phase, ToPixels(button.x, button.y));
}

void TakeMotion(const SDL_MouseMotionEvent& motion) {
    if (motion.which == SDL_TOUCH_MOUSEID) return;
    const Vec2 place = ToPixels(motion.x, motion.y);
    if (motion.state & SDL_BUTTON_LMASK)
        TheInput().SendTouch(Mouse, TouchPhase::Moved, place);
    else
        TheInput().SendMouse(place);
}

void TakeKey(const SDL_KeyboardEvent& event) {
    const SDL_Keycode key = event.keysym.sym;
    TheInput().SendKey({key == SDLK_AC_BACK ? Key::Escape : static_cast<Key>(key), event.state == SDL_PRESSED});
}

void TakeWindow(const SDL_WindowEvent& event, std::vector<WindowNotice>& notices) {
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: return TheScreen().Resized();
    case SDL_WINDOWEVENT_FOCUS_GAINED: return notices.push_back(WindowNotice::FocusGained);
    case SDL_WINDOWEVENT_FOCUS_LOST: return notices.push_back(WindowNotice::FocusLost);
    case SDL_WINDOWEVENT_MINIMIZED: return notices.push_back(WindowNotice::Paused);
    case SDL_WINDOWEVENT_RESTORED: return notices.push_back(WindowNotice::Resumed);
    }
}

}

std::vector<WindowNotice> TakeWindowEvents(bool wait) {
    std::vector<WindowNotice> notices;
    if (!TheScreen().Window()) return notices;
    if (wait) SDL_WaitEvent(nullptr);
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
        case SDL_QUIT: notices.push_back(WindowNotice::Quit); break;
        case SDL_APP_WILLENTERBACKGROUND: notices.push_back(WindowNotice::Paused); break;
        case SDL_APP_DIDENTERFOREGROUND: notices.push_back(WindowNotice::Resumed); break;
        case SDL_RENDER_DEVICE_RESET: notices.push_back(WindowNotice::NewDevice); break;
        case SDL_WINDOWEVENT: TakeWindow(event.window, notices); break;
        case SDL_FINGERDOWN: TakeFinger(event.tfinger, TouchPhase::Began); break;
        case SDL_FINGERMOTION: TakeFinger(event.tfinger, TouchPhase::Moved); break;
        case SDL_FINGERUP: TakeFinger(event.tfinger, TouchPhase::Ended); break;
        case SDL_MOUSEBUTTONDOWN: TakeButton(event.button, TouchPhase::Began); break;
        case SDL_MOUSEBUTTONUP: TakeButton(event.button, TouchPhase::Ended); break;
        case SDL_MOUSEMOTION: TakeMotion(event.motion); break;
        case SDL_MOUSEWHEEL: TheInput().SendScroll({event.wheel.preciseX, event.wheel.preciseY}); break;
        case SDL_KEYDOWN:
        case SDL_KEYUP: TakeKey(event.key); break;
        case SDL_TEXTINPUT: TheInput().SendText(event.text.text); break;
        case SDL_TEXTEDITING: TheInput().composition = event.edit.text; break;
        }
    }
    return notices;
}

}

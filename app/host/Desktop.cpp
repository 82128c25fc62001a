#include "app/host/Desktop.hpp"
#include "engine/base/Log.hpp"
#include <SDL.h>
#include <memory>

namespace host {
namespace {

bool HasDesktop() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen";
}

std::string ownClipboard; // for runs without a window system

}

std::string ClipboardText() {
    if (!SDL_GetCurrentVideoDriver()) return ownClipboard;
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void SetClipboardText(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) ownClipboard = text;
}

void OpenLink(const std::string& address) {
    const bool web = address.starts_with("https://") || address.starts_with("http://");
    if (!web) return engine::LogWarning("Only web addresses can be opened: " + address);
    engine::Log("Link: " + address);
    if (HasDesktop() && SDL_OpenURL(address.c_str()) != 0)
        engine::LogWarning(std::string("No browser: ") + SDL_GetError());
}

}

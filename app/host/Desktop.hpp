#pragma once
#include <string>

// What the desktop's own programs do for the game.
namespace host {

// Empty when there is no text to paste.
std::string ClipboardText();
void SetClipboardText(const std::string& text);

// In the player's browser. Only web addresses are opened, and none in a run without a window, which logs them.
void OpenLink(const std::string& address);

}

#pragma once
#include <string>

// What other programs on the desktop do for the game.
namespace host {

// Empty if there is no text to paste.
std::string ClipboardText();
void SetClipboardText(const std::string& text);

// Opens the player's browser, but only for web addresses. A run without a window just logs them.
void OpenLink(const std::string& address);

}

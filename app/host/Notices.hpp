#pragma once
#include <string>

// What the phone's host application shows above the game.
namespace host {

// A short notice that goes by itself. The next one takes its place.
void ShowToast(const std::string& text);

// Asks whether to leave the game, and leaves it. Asked again while it is open, it closes: that is the back key.
void ShowExitDialog();

}

#pragma once
#include "engine/ui/Button.hpp"

// What the phone's host application shows above the game.
namespace host {

// Opens a built-in template on its own canvas. It stays open even if the game changes its scene.
engine::Ref<engine::SceneObject> OpenScreen(const char* path);

// Pauses the game for as long as the screen exists, as on a phone.
void StopGameBelow(engine::Ref<engine::SceneObject> screen);

// Until the node is gone, the game gets no keys, and the back key presses this button. The node may be a text field.
void KeepKeys(engine::Ref<engine::SceneObject> node, engine::Ref<engine::Button> back);

// A short notice that disappears by itself. The next one replaces it.
void ShowToast(const std::string& text);

// Asks the player whether to quit. If the dialog is already open, it closes instead: the back key calls this again.
void ShowExitDialog();

}

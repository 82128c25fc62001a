#pragma once
#include "engine/ui/Button.hpp"

// What the phone's host application shows above the game.
namespace host {

// One of the built-in templates, on its own canvas, whatever the game does with its scenes.
engine::Ref<engine::SceneObject> OpenScreen(const char* path);

// As long as it is there, the game stands still, as it does on a phone.
void StopGameBelow(engine::Ref<engine::SceneObject> screen);

// As long as the node is there, the game hears no keys, and the back key presses this button. A text field may be the node.
void KeepKeys(engine::Ref<engine::SceneObject> node, engine::Ref<engine::Button> back);

// A short notice that goes by itself. The next one takes its place.
void ShowToast(const std::string& text);

// Asks whether to leave the game, and leaves it. Asked again while it is open, it closes: that is the back key.
void ShowExitDialog();

}

#pragma once
#include "engine/scene/SceneObject.hpp"

// What the phone's host application shows above the game.
namespace host {

// One of the built-in templates, on its own canvas, whatever the game does with its scenes.
engine::Ref<engine::SceneObject> OpenScreen(const char* path);

// As long as it is there, the game stands still, as it does on a phone.
void StopGameBelow(engine::Ref<engine::SceneObject> screen);

// A short notice that goes by itself. The next one takes its place.
void ShowToast(const std::string& text);

// Asks whether to leave the game, and leaves it. Asked again while it is open, it closes: that is the back key.
void ShowExitDialog();

}

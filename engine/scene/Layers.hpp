#pragma once
#include <string_view>

namespace engine {

// Each scene object is on one layer (SceneObject::Layer). Cameras draw, and physics queries find, only what is on the
// layers in their mask. Layers have fixed names: "Default", "UI", "GamePlayer1", "Scenes11" and so on. LayerNumber
// returns -1 for an unknown name.
int LayerNumber(std::string_view name);
// The layer's bit: 1 << number. An unknown name gives bit 31, a layer without objects.
int LayerMask(std::string_view name);

}

#pragma once
#include <string_view>

namespace engine {

// Each scene object is on one layer (SceneObject::Layer). Cameras draw, and physics queries find, what is on the layers
// of their mask. Layers are known by fixed names: "Default", "UI", "GamePlayer1", "Scenes11" and so on.
// -1 when there is none of this name.
int LayerNumber(std::string_view name);
// Empty for a number without name.
std::string_view LayerName(int layer);
// The bit of a layer: 1 << number. An unknown name gives bit 31, on which nothing is.
int LayerMask(std::string_view name);

}

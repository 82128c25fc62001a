#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A shader (engine/render) and the values of its properties: numbers, colours, textures by name.
//
//     {"shader": "Light", "_Bright": 1.5, "_OutlineColor": "#432B6A", "_Tex": "Arrows"}
void ImportMaterial(Import& import);

}

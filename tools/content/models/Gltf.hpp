#pragma once
#include "tools/content/models/ModelFile.hpp"

namespace content {

// The meshes of a .glb, as modelling programs write it: one for each object at the top of its scene, with all that hangs on
// it as its parts. It has at least the clips of the recipe that it replaces. Raises Error for what our models can't have,
// such as textures.
std::vector<NamedMesh> ReadGltf(const std::string& bytes, const std::vector<ClipRecipe>& replaced);

}

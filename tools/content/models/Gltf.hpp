#pragma once
#include "tools/content/models/ModelFile.hpp"

namespace content {

// The meshes of a .glb, as modelling programs write it: one for each object at the top of its scene, with everything
// attached to it as its parts. It must have at least the clips of the recipe that it replaces. Throws Error if it
// contains what our models can't have, such as textures.
std::vector<NamedMesh> ReadGltf(const std::string& bytes, const std::vector<ClipRecipe>& replaced);

}

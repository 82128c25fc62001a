#pragma once
#include "engine/assets/Mesh.hpp"
#include "tools/content/models/Recipe.hpp"

namespace content {

inline constexpr double StepsASecond = 60; // of a clip

// The mesh in world units, its parts at rest, with the clips that move one of them.
engine::MeshData BuildMesh(const MeshRecipe& mesh, const ModelColors& colors,
                           const std::vector<ClipRecipe>& clips = {});

}

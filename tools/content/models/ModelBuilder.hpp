#pragma once
#include "engine/assets/Mesh.hpp"
#include "tools/content/models/Recipe.hpp"

namespace content {

inline constexpr double StepsASecond = 60; // of a clip

// The mesh in world units, with its parts at rest and the clips that move any of them.
engine::MeshData BuildMesh(const MeshRecipe& mesh, const ModelColors& colors,
                           const std::vector<ClipRecipe>& clips = {});

}

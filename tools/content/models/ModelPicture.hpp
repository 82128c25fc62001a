#pragma once
#include "engine/assets/Mesh.hpp"
#include "tools/content/models/Recipe.hpp"
#include "tools/content/pictures/Picture.hpp"

// Pictures of models for portraits and shop cells, in the light of the battle.
namespace content {

struct CampColors {
    Vector main, dark, light;
    int id = 1;
};

// An orthographic camera, as that of the battle.
struct View {
    Vector target{0};
    double height = 1;            // of what the picture shows, in world units
    double tilt = 46, turn = 180; // degrees: looking down; round the y axis, 0 looks towards +z
};

Picture DrawModel(const engine::MeshData& mesh, const View& view, const CampColors& camp, int width, int height);

}

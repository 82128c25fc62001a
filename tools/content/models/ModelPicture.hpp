#pragma once
#include "engine/assets/Mesh.hpp"
#include "tools/content/models/Recipe.hpp"
#include "tools/content/pictures/Painting.hpp"

// Pictures of models for portraits and shop cells, in the light of the battle.
namespace content {

struct CampColors {
    Vector main, dark, light;
    int id = 1;
};

// The camera faces straight ahead, as in a battle. The model turns in front of it, so the light stays the same.
struct View {
    double middle = 0.1; // the height that the picture shows in its middle,
    double shown = 0.2;  // and how much it shows from top to bottom, in world units
    double tilt = 46;    // degrees that the camera looks down
    double turn = 0;     // degrees that the model turns; at 180 soldiers look at us
};

// The mesh as posed at a moment of one of its clips, from 0 to 1. Throws Error if it has no such clip.
engine::MeshData Pose(const engine::MeshData& mesh, const std::string& clip, double moment);

Picture DrawModel(const engine::MeshData& mesh, const View& view, const CampColors& camp, int width, int height);

}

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

// The camera looks straight ahead, as that of the battle; the model turns before it, so that the light stays.
struct View {
    double middle = 0.1; // the height that the picture shows in its middle,
    double shown = 0.2;  // and how much it shows from top to bottom, in world units
    double tilt = 46;    // degrees that the camera looks down
    double turn = 0;     // degrees that the model turns; 180 lets soldiers look at us
};

// The mesh as it stands at a moment of one of its clips, from 0 to 1. Raises Error when it has no such clip.
engine::MeshData Pose(const engine::MeshData& mesh, const std::string& clip, double moment);

Picture DrawModel(const engine::MeshData& mesh, const View& view, const CampColors& camp, int width, int height);

}

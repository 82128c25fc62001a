#pragma once
#include "tools/content/pictures/Painting.hpp"

namespace content {

struct Outline {
    double width = 0; // in pixels of the picture
    double drop = 0;  // how much farther it reaches below
    engine::Pixel color;
};

// Draws a line of even width around everything that is visible. The picture needs that much room at its sides.
void AddOutline(Picture& picture, const Outline& outline);

}

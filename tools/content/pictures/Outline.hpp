#pragma once
#include "tools/content/pictures/Painting.hpp"

namespace content {

struct Outline {
    double width = 0; // in pixels of the picture
    double drop = 0;  // how much more there is below
    engine::Pixel color;
};

// Draws a line of even width round everything that is seen. The picture needs that much room at its sides.
void AddOutline(Picture& picture, const Outline& outline);

}

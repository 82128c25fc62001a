#pragma once
#include "engine/assets/Png.hpp"

// What the importers do with pictures. Rows go from bottom to top, as in textures.
namespace content {

using engine::Picture;

Picture EmptyPicture(int width, int height);

// Paints one picture over another, with its lower left corner at this place. What lies outside is cut off.
void Paint(Picture& ground, const Picture& picture, int x, int y);

// Pictures are drawn this many times larger and then shrunk, for cleaner edges and exact outlines.
inline constexpr int Samples = 4;
// Replaces each square of this many pixels by its mean colour. Width and height must be multiples of it.
Picture Shrink(const Picture& picture, int factor);

void RoundCorners(Picture& picture, double radius);

// Multiplies the colours by their opacity, as textures need them.
void MultiplyColors(Picture& picture);

}

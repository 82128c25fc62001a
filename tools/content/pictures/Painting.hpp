#pragma once
#include "engine/assets/Png.hpp"

// What the importers do with pictures. Rows go from the bottom to the top, as in textures.
namespace content {

using engine::Picture;

Picture EmptyPicture(int width, int height);

// Paints one picture over another with its lower left corner at this place. What lies outside is lost.
void Paint(Picture& ground, const Picture& picture, int x, int y);

// Pictures are drawn larger by this and then shrunk: cleaner edges, and room for exact outlines.
inline constexpr int Samples = 4;
// The mean of squares of this many pixels. Both sizes are multiples of it.
Picture Shrink(const Picture& picture, int factor);

// Cuts the corners round.
void RoundCorners(Picture& picture, double radius);

// By their opacity, as textures have them.
void MultiplyColors(Picture& picture);

}

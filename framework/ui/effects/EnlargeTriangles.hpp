#pragma once
#include "engine/ui/UIMesh.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Makes room for an outline that a shader draws: moves the corners of every triangle outwards by this width, and their
// texture coordinates with them, so that what they show stays in place. Of every three vertices each gets the corners of
// the texture that the triangle covered before, in uv1 and uv2. A triangle without width or height keeps its size.
void EnlargeTriangles(std::span<UIVertex> stream, float width);

}

#pragma once
#include "engine/ui/UIMesh.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Makes room for an outline that a shader draws. Moves the corners of each triangle outwards by this width, along with
// their texture coordinates, so that the picture stays in place. In uv1 and uv2, each vertex gets the corners of the
// texture area that its triangle covered before. A triangle without width or height keeps its size.
void EnlargeTriangles(std::span<UIVertex> stream, float width);

}

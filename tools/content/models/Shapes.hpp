#pragma once
#include "tools/content/models/Solid.hpp"

namespace content {

// The surface of one shape at the origin, before it is turned, moved, mirrored and copied. For a turned shape, "keeps"
// picks the sides.
Surface BuildShape(const Shape& shape, const std::function<bool(int)>& keeps);

}

#pragma once
#include "engine/base/Object.hpp"

namespace engine {

// For tools that show where memory goes: the size in bytes of a scene object, component, asset or geometry, including
// the data that only it holds. 0 for other objects.
std::size_t MemorySize(const Object& object);

}

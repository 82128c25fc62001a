#pragma once
#include "engine/base/Object.hpp"

namespace engine {

// For tools that look where memory goes: the bytes of a scene object, component or asset, with the data that it holds
// alone. 0 for other objects.
std::size_t MemorySize(const Object& object);

}

#pragma once
#include "engine/base/Object.hpp"
#include <vector>

namespace engine {

// Every living object, for tools that look for leaks. It keeps no list: each call goes through all objects.
std::vector<Object*> AllObjects();

}

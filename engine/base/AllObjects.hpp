#pragma once
#include "engine/base/Object.hpp"
#include <vector>

namespace engine {

// Every living object, for tools that look for what stays behind. Nothing is kept for it: it goes through all of them
// when it is called.
std::vector<Object*> AllObjects();

}

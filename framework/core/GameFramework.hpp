#pragma once
#include "engine/base/Event.hpp"
#include "engine/base/Value.hpp"

// The framework uses the engine's types without a prefix.
namespace GameFramework {
using namespace engine;
}

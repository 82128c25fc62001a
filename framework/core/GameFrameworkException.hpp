#pragma once
#include "engine/base/Object.hpp"

namespace GameFramework {

// Thrown when a service of the framework is used in a way it doesn't allow.
struct GameFrameworkException : engine::Error {
    using Error::Error;
};

}

#pragma once
#include "engine/base/Object.hpp"

namespace GameFramework {

// Somebody used a service of the framework in a way that it does not allow.
struct GameFrameworkException : engine::Error {
    using Error::Error;
};

}

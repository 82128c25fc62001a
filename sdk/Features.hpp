#pragma once
#include "framework/core/HostServices.hpp"

namespace GameFramework {

// A feature that the host switches on or off.
struct Feature {
    bool (*isOn)();
    void (*click)() = nullptr; // what its buttons do
};

// Null if the number isn't a feature.
const Feature* FindFeature(SDKOpenFunction function);

}

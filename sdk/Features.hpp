#pragma once
#include "framework/core/HostServices.hpp"

namespace GameFramework {

// What a switched feature asks and does.
struct Feature {
    bool (*isOn)();
    void (*click)() = nullptr; // of the buttons that offer it
};

// None for a number that is no feature.
const Feature* FindFeature(SDKOpenFunction function);

}

#pragma once
#include "engine/base/Math.hpp"

namespace engine {

// How the device is held and moved, computed from both motion sensors while they are on. Everything but the attitude is
// relative to the device itself, like the sensors' readings.
struct DeviceMotion {
    Quat attitude{1, 0, 0, 0};
    Vec3 gravity, acceleration; // in g; the acceleration excludes gravity
    Vec3 rotation;              // in radians per second, without the sensor's constant error
};
const DeviceMotion& ReadDeviceMotion();

}

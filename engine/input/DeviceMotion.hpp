#pragma once
#include "engine/base/Math.hpp"

namespace engine {

// How the device is held and moved, worked out of both motion sensors while they are on. All but the attitude goes by
// the device's own directions, as their readings do.
struct DeviceMotion {
    Quat attitude{1, 0, 0, 0};
    Vec3 gravity, acceleration; // in g; the acceleration is the player's part
    Vec3 rotation;              // in radians a second, without the sensor's constant error
};
const DeviceMotion& ReadDeviceMotion();

}

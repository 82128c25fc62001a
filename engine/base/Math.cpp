#include "engine/base/Math.hpp"
#include <algorithm>

namespace engine {

Quat AngleAxis(float degrees, Vec3 axis) { return glm::angleAxis(glm::radians(degrees), glm::vec3(axis)); }

Quat FromEuler(Vec3 degrees) {
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Vec3 ToEuler(const Quat& rotation) {
    glm::mat3 m = glm::mat3_cast(rotation); // m[column][row]
    float sine = std::clamp(-m[2][1], -1.0f, 1.0f);
    Vec3 radians;
    radians.x = std::asin(sine);
    if (std::abs(sine) < 0.99999f) {
        radians.y = std::atan2(m[2][0], m[2][2]);
        radians.z = std::atan2(m[0][1], m[1][1]);
    } else {
        // Looking straight up or down, rotations about y and z are the same: y gets all of it.
        radians.y = std::atan2(-m[0][2], m[0][0]);
    }
    auto positive = [](float angle) {
        float degrees = glm::degrees(angle);
        return degrees < 0 ? degrees + 360 : degrees;
    };
    return {positive(radians.x), positive(radians.y), positive(radians.z)};
}

}

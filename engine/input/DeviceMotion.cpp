#include "engine/input/DeviceMotion.hpp"
#include "engine/input/MotionSensor.hpp"

namespace engine {

// The gyroscope reports every turn but drifts; the accelerometer is shaky but, in the long run, knows where up is. So
// the turns are added up, and the sum is slowly pulled towards that.
const DeviceMotion& ReadDeviceMotion() {
    constexpr float Lean = 1, DriftLean = 0.1f; // per second
    constexpr Vec3 Up{0, 1, 0};
    static DeviceMotion motion;
    static Vec3 drift;

    const MotionSensor::Reading& turn = Gyroscope().Read();
    const Vec3 measured = Accelerometer().Read().value;
    if (!turn.isNew) return motion;
    const Vec3 measuredUp = measured.Normalized();
    if (turn.seconds == 0) { // the first since it was switched on
        motion = {};
        drift = {};
        if (!(measuredUp == Vec3())) motion.attitude = Quat(glm::vec3(measuredUp), glm::vec3(Up));
    }
    const Vec3 error = Cross(measuredUp, glm::inverse(motion.attitude) * Up);
    drift += error * (DriftLean * turn.seconds);
    motion.rotation = turn.value + drift;
    const Vec3 step = (motion.rotation + error * Lean) * turn.seconds;
    if (step.Length() > 0)
        motion.attitude =
            glm::normalize(motion.attitude * glm::angleAxis(step.Length(), glm::vec3(step / step.Length())));
    const Vec3 up = glm::inverse(motion.attitude) * Up;
    motion.gravity = -up;
    motion.acceleration = Accelerometer().On() ? measured - up : Vec3();
    return motion;
}

}

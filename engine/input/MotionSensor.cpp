#include "engine/input/MotionSensor.hpp"
#include "engine/time/Clock.hpp"
#include <SDL.h>
#include <utility>

namespace engine {

MotionSensor& Accelerometer() {
    static MotionSensor sensor(MotionSensor::Kind::Acceleration);
    return sensor;
}
MotionSensor& Gyroscope() {
    static MotionSensor sensor(MotionSensor::Kind::Rotation);
    return sensor;
}

int MotionSensor::Find() const {
    static const bool ready = SDL_InitSubSystem(SDL_INIT_SENSOR) == 0;
    if (!ready) return -1;
    SDL_SensorType type = kind_ == Kind::Acceleration ? SDL_SENSOR_ACCEL : SDL_SENSOR_GYRO;
    for (int i = 0; i < SDL_NumSensors(); ++i)
        if (SDL_SensorGetDeviceType(i) == type) return i;
    return -1;
}

void MotionSensor::Switch(bool on) {
    if (on == on_) return;
    if (!on) {
        if (sensor_) SDL_SensorClose(std::exchange(sensor_, nullptr));
        reading_ = {};
        stamp_ = 0;
    } else if (int index = Find(); index >= 0) {
        sensor_ = SDL_SensorOpen(index);
    }
    on_ = on && (sensor_ || source);
}

bool MotionSensor::Measure(Vec3& value, std::uint64_t& microseconds) const {
    if (!on_) return false;
    if (!sensor_) {
        value = source();
        microseconds = static_cast<std::uint64_t>(Time().UnscaledNow() / 1000);
        return true;
    }
    float values[3];
    Uint64 stamp = 0;
    if (SDL_SensorGetDataWithTimestamp(sensor_, &stamp, values, 3) != 0) return false;
    value = Vec3(values[0], values[1], values[2]) / (kind_ == Kind::Acceleration ? SDL_STANDARD_GRAVITY : 1);
    microseconds = stamp;
    return true;
}

const MotionSensor::Reading& MotionSensor::Read() {
    if (std::exchange(frame_, Time().FrameCount()) == Time().FrameCount()) return reading_;
    reading_.isNew = false;
    Vec3 value;
    std::uint64_t stamp = 0;
    if (!Measure(value, stamp)) return reading_;
    // If the sensor reports no time, a changed value counts as new.
    if (stamp == 0 && !(value == reading_.value)) stamp = static_cast<std::uint64_t>(Time().UnscaledNow() / 1000);
    if (stamp == 0 || stamp == stamp_) return reading_;
    reading_ = {value, stamp_ ? static_cast<float>(stamp - stamp_) * 1e-6f : 0, true};
    stamp_ = stamp;
    return reading_;
}

}

#pragma once
#include "engine/base/Math.hpp"
#include <cstdint>

struct _SDL_Sensor;

namespace engine {

// A sensor of the phone's movement. It is off, and takes no power, until somebody switches it on; where the device has
// none it stays off.
class MotionSensor {
public:
    enum class Kind { Acceleration, Rotation };
    explicit MotionSensor(Kind kind) : kind_(kind) {}

    bool Exists() const;
    bool On() const { return sensor_ != nullptr; }
    void Switch(bool on);

    struct Reading {
        Vec3 value;         // in g, or in radians a second
        float seconds = 0;  // since the one before
        bool isNew = false; // came in this frame
    };
    const Reading& Read();

private:
    int Find() const; // -1 when there is none
    Kind kind_;
    _SDL_Sensor* sensor_ = nullptr;
    Reading reading_;
    std::uint64_t frame_ = 0, stamp_ = 0;
};

MotionSensor& Accelerometer();
MotionSensor& Gyroscope();

}

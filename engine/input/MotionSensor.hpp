#pragma once
#include "engine/base/Math.hpp"
#include <cstdint>
#include <functional>

struct _SDL_Sensor;

namespace engine {

// One of the phone's motion sensors. It is off, and uses no power, until switched on. If the device doesn't have it and
// there is no source, it stays off.
class MotionSensor {
public:
    enum class Kind { Acceleration, Rotation };
    explicit MotionSensor(Kind kind) : kind_(kind) {}

    // Read instead if the device has no such sensor; in the same units as a Reading.
    std::function<Vec3()> source;

    bool Exists() const { return source || Find() >= 0; }
    bool On() const { return on_; }
    void Switch(bool on);

    // Relative to the device as it is held: x to the right, y up, z towards the player.
    struct Reading {
        Vec3 value;         // in g, up at rest; or in radians per second
        float seconds = 0;  // since the reading before
        bool isNew = false; // came in this frame
    };
    const Reading& Read();

private:
    int Find() const; // -1 when there is none
    // Returns false if there is no value. Not every sensor reports the time.
    bool Measure(Vec3& value, std::uint64_t& microseconds) const;

    Kind kind_;
    bool on_ = false;
    _SDL_Sensor* sensor_ = nullptr; // null while the source is read
    Reading reading_;
    std::uint64_t frame_ = 0, stamp_ = 0;
};

MotionSensor& Accelerometer();
MotionSensor& Gyroscope();

}

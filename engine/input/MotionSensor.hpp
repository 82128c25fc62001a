#pragma once
#include "engine/base/Math.hpp"
#include <cstdint>
#include <functional>

struct _SDL_Sensor;

namespace engine {

// A sensor of the phone's movement. It is off, and takes no power, until somebody switches it on; where the device has
// none, and nobody gives it a source, it stays off.
class MotionSensor {
public:
    enum class Kind { Acceleration, Rotation };
    explicit MotionSensor(Kind kind) : kind_(kind) {}

    // What is read where the device has no such sensor, in the units of a reading.
    std::function<Vec3()> source;

    bool Exists() const { return source || Find() >= 0; }
    bool On() const { return on_; }
    void Switch(bool on);

    // As the device lies in the hand: x to the right, y up, z towards the player.
    struct Reading {
        Vec3 value;         // in g, up at rest; or in radians a second
        float seconds = 0;  // since the one before
        bool isNew = false; // came in this frame
    };
    const Reading& Read();

private:
    int Find() const; // -1 when there is none
    // False when there is nothing. Not every sensor tells the time.
    bool Measure(Vec3& value, std::uint64_t& microseconds) const;

    Kind kind_;
    bool on_ = false;
    _SDL_Sensor* sensor_ = nullptr; // none while the source is read
    Reading reading_;
    std::uint64_t frame_ = 0, stamp_ = 0;
};

MotionSensor& Accelerometer();
MotionSensor& Gyroscope();

}

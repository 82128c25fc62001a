#pragma once
#include "engine/base/Math.hpp"
#include <functional>

namespace engine {

// Where north is. It is off until switched on; without a source, it stays off.
class Compass {
public:
    struct Heading {
        float magnetic = 0, trueNorth = 0, accuracy = 0; // in degrees
        Vec3 field;                                      // as measured, in microteslas
        double timestamp = 0;                            // in seconds since 1970
    };
    // Returns the last heading. The device's application sets this.
    std::function<Heading()> source;

    bool On() const { return on_ && source; }
    void Switch(bool on) { on_ = on; }
    Heading Read() const { return On() ? source() : Heading(); }

private:
    bool on_ = false;
};

inline Compass& TheCompass() {
    static Compass compass;
    return compass;
}

}

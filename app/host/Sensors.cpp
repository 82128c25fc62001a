#include "app/host/Sensors.hpp"
#include "engine/input/Compass.hpp"
#include "engine/input/MotionSensor.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Date.hpp"

namespace host {

using namespace engine;

namespace {

constexpr double LapSeconds = 60;
constexpr Vec3 Up{0, 1, 0}, North{0, 0, -1};

// Clockwise from north, in degrees.
float Course(double time) { return static_cast<float>(std::fmod(time / LapSeconds, 1) * 360); }

// Tilted back a little, and swaying.
Quat Pose(double time) {
    const float sway = static_cast<float>(std::sin(time));
    return AngleAxis(-Course(time), Up) * AngleAxis(-40 + 5 * sway, {1, 0, 0});
}
Quat Pose() { return Pose(Time().UnscaledTime()); }

Vec3 Turning() {
    constexpr double Moment = 0.02;
    const double now = Time().UnscaledTime();
    const Quat turn = glm::inverse(Pose(now - Moment)) * Pose(now);
    return Vec3(turn.x, turn.y, turn.z) * static_cast<float>(2 / Moment);
}

double SecondsSince1970() { return static_cast<double>(LocalNow() - Date(1970, 1, 1)) / 1000; }

Compass::Heading Heading() {
    constexpr float Declination = 2, Strength = 45; // degrees, microteslas
    const float course = Course(Time().UnscaledTime());
    return {std::fmod(course + 360 - Declination, 360.0f), course, 5, glm::inverse(Pose()) * (North * Strength),
            SecondsSince1970()};
}

}

Sensors::Sensors() {
    Accelerometer().source = [] { return glm::inverse(Pose()) * Up; };
    Gyroscope().source = &Turning;
    TheCompass().source = &Heading;
    TheLocation().source = this;
}

Sensors::~Sensors() {
    Accelerometer().Switch(false);
    Gyroscope().Switch(false);
    Accelerometer().source = Gyroscope().source = nullptr;
    TheCompass().source = nullptr;
    TheLocation().source = nullptr;
}

std::optional<LocationService::Fix> Sensors::LastFix() const {
    constexpr float Radius = 30, MetresPerDegree = 111'320;
    constexpr LocationService::Fix Park{51.477f, 0, 40, 8, 12};
    const float course = glm::radians(Course(Time().UnscaledTime()));
    LocationService::Fix fix = Park;
    fix.latitude += std::sin(course) * Radius / MetresPerDegree;
    fix.longitude -= std::cos(course) * Radius / MetresPerDegree;
    fix.timestamp = SecondsSince1970();
    return fix;
}

}

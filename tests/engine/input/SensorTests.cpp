#include "engine/input/DeviceMotion.hpp"
#include "engine/input/LocationService.hpp"
#include "engine/input/MotionSensor.hpp"
#include "engine/time/Clock.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

// The device leans back by 30 degrees, and its gyroscope always reports a slight turn.
TEST(Sensors, KnowHowTheDeviceIsHeldInSpiteOfTheirErrors) {
    Accelerometer().source = [] { return Vec3(0, 0.8660254f, 0.5f); };
    Gyroscope().source = [] { return Vec3(0.05f, 0, 0); };
    for (MotionSensor* sensor : {&Accelerometer(), &Gyroscope()}) sensor->Switch(true);
    DeviceMotion motion;
    for (int frame = 0; frame < 5000; ++frame) {
        Time().Advance(0.02);
        motion = ReadDeviceMotion();
    }
    EXPECT_NEAR(ToEuler(motion.attitude).x, 330, 0.5);
    EXPECT_NEAR(motion.gravity.z, -0.5, 0.01);
    EXPECT_NEAR(motion.acceleration.Length(), 0, 0.01);
    EXPECT_NEAR(motion.rotation.x, 0, 0.002);
    for (MotionSensor* sensor : {&Accelerometer(), &Gyroscope()}) {
        sensor->Switch(false);
        sensor->source = nullptr;
        sensor->Switch(true);
        EXPECT_EQ(sensor->On(), sensor->Exists());
        sensor->Switch(false);
    }
}

TEST(Sensors, TheLocationComesOnceTheDeviceHasFoundIt) {
    struct Satellites : LocationService::Source {
        std::optional<LocationService::Fix> fix;
        bool runs = false;
        void Start(float, float) override { runs = true; }
        void Stop() override { runs = false; }
        std::optional<LocationService::Fix> LastFix() const override { return fix; }
    } satellites;
    using enum LocationService::Status;
    LocationService service;
    EXPECT_EQ(service.GetStatus(), Stopped);
    service.Start(10, 10);
    EXPECT_EQ(service.GetStatus(), Failed);
    service.source = &satellites;
    service.Start(10, 10);
    EXPECT_TRUE(satellites.runs);
    EXPECT_EQ(service.GetStatus(), Initializing);
    satellites.fix.emplace().latitude = 7;
    EXPECT_EQ(service.GetStatus(), Running);
    EXPECT_EQ(service.LastFix().latitude, 7);
    service.Stop();
    EXPECT_FALSE(satellites.runs);
    EXPECT_EQ(service.GetStatus(), Stopped);
}

}
}

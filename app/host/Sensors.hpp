#pragma once
#include "engine/input/LocationService.hpp"

namespace host {

// Simulates a phone's sensors: the phone is carried around in a circle and sways in the hand.
class Sensors : public engine::LocationService::Source {
public:
    Sensors();
    ~Sensors() override;
    void Start(float, float) override {}
    void Stop() override {}
    std::optional<engine::LocationService::Fix> LastFix() const override;
};

}

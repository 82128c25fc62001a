#pragma once
#include "engine/input/LocationService.hpp"

namespace host {

// A phone's sensors, played by a computer: somebody carries it around in a circle, and it sways in his hand.
class Sensors : public engine::LocationService::Source {
public:
    Sensors();
    ~Sensors() override;
    void Start(float, float) override {}
    void Stop() override {}
    std::optional<engine::LocationService::Fix> LastFix() const override;
};

}

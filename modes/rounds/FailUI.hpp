#pragma once
#include "modes/rounds/ResultUI.hpp"

namespace Proj_morlu::UI::MainMenu {

// The level is lost: an arrow turns over a wheel of multipliers for the gold of the player's blows.
class FailUI : public ResultUI {
public:
    FailUI() : ResultUI(false) {}

    // What the arrow shows when it is turned this far, 0 to 360 degrees.
    static int GetMultiplierByAngle(float degrees);

private:
    void InitializeComponent() override;
    std::int64_t LevelReward() const override;
    void MoveSelector(float seconds) override;
    int Multiplier() const override;
};

}

#pragma once
#include "modes/rounds/ResultUI.hpp"

namespace Proj_morlu::UI::MainMenu {

// Shown when the level is lost: an arrow turns over a wheel of multipliers for the gold that the player's blows earned.
class FailUI : public ResultUI {
public:
    FailUI() : ResultUI(false) {}

    // What the arrow points at when it is turned this far, 0 to 360 degrees.
    static int GetMultiplierByAngle(float degrees);

private:
    void InitializeComponent() override;
    std::int64_t LevelReward() const override;
    void MoveSelector(float seconds) override;
    int Multiplier() const override;
};

}

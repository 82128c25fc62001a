#pragma once
#include "modes/rounds/ResultUI.hpp"

namespace Proj_morlu::UI::MainMenu {

// Shown when the level is won: a light steps along a row of multipliers, below the player's best creature.
class VictoryUI : public ResultUI {
public:
    VictoryUI() : ResultUI(true) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void CloseBefore() override;
    void OnDispose() override;
    std::int64_t LevelReward() const override;
    void MoveSelector(float seconds) override;
    int Multiplier() const override;

    int light_ = -1; // the cell that is lit
    float stepTimer_ = 0;
    int effectId_ = -1;
};

}

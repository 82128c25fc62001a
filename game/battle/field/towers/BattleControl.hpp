#pragma once
#include "framework/core/IControl.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

// The beat of the battle, and what a tower can do by its grade.
//
// The rules run in equal steps, however fast the device draws: in each step lines, towers and computer players take their
// turn, so a slow phone plays the same game. What moves is drawn in between.
class BattleControl : public ControlBase<BattleControl> {
public:
    static constexpr float StepSeconds = 0.02f;

    // Seconds between two soldiers on one of so many lines, the most lines, the troops up to which the grade goes, and the
    // seconds between two new troops.
    float GetSpawnTime(int grade, int lineCount) const;
    int GetDispatchLineNum(int grade) const;
    int GetDispatchScoreNum(int grade) const;
    float GetDispatchAddScoreTime(int grade) const;

    void OnInit() override {}
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override {}

private:
    float rest_ = 0; // of the time that has passed, not yet played
};

}

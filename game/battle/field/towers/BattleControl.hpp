#pragma once
#include "framework/core/IControl.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

// The beat of the battle, and what a tower can do by its grade.
//
// While the level runs, its rules go in equal steps, however fast the device draws: in each one lines, towers and computer
// players take their turn, so a slow phone plays the same game. Soldiers are drawn in between.
class BattleControl : public ControlBase<BattleControl> {
public:
    static constexpr float StepSeconds = 0.02f;

    // By DispatchConfig: seconds between two soldiers on one of so many lines, the most lines, the most troops of the grade,
    // and seconds between two new troops.
    static float GetSpawnTime(int grade, int lineCount);
    static int GetDispatchLineNum(int grade);
    static int GetDispatchScoreNum(int grade);
    static float GetDispatchAddScoreTime(int grade);

    void OnInit() override {}
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override {}

private:
    static void Step();
    float rest_ = 0; // time that has passed but is not played yet
};

}

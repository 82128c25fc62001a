#pragma once
#include "engine/time/TimedWaits.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The beat of the battle, and what a tower can do by its grade.
//
// The rules go in equal steps, however fast the device draws, so a slow phone plays the same game. While the level runs,
// commanders, lines, towers and computer players take their turn in each step; what is seen moves by frames in between.
// A routine that decides something waits with BattleSeconds.
class BattleControl : public ControlBase<BattleControl> {
public:
    static constexpr float StepSeconds = 0.02f;

    // By DispatchConfig: seconds between two soldiers on one of this many lines, the most lines, the most troops of the
    // grade, and seconds between two new troops.
    static float GetSpawnTime(int grade, int lineCount);
    static int GetDispatchLineNum(int grade);
    static int GetDispatchScoreNum(int grade);
    static float GetDispatchAddScoreTime(int grade);

    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    friend TimedWaits::Moment BattleSeconds(double seconds);
    void Step();

    float rest_ = 0;       // time that has passed but is not played yet
    std::int64_t now_ = 0; // nanoseconds of all steps
    TimedWaits waits_;
};

// The routine goes on inside a step of the battle, at least in the next one. It stands while the game is paused.
//
//     co_await BattleSeconds(0.5);
TimedWaits::Moment BattleSeconds(double seconds);

}

#pragma once
#include "engine/time/TimedWaits.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The clock of the battle, and what a tower can do at each grade.
//
// The rules run in equal steps, however fast the device draws, so a slow phone plays the same game. While the level is
// running, commanders, lines, towers and computer players take their turns in each step; what the player sees moves
// with the frames in between. A routine that decides something waits with BattleSeconds.
class BattleControl : public ControlBase<BattleControl> {
public:
    static constexpr float StepSeconds = 0.02f;

    // From DispatchConfig: seconds between two soldiers on a line if the tower has this many lines, the most lines, the
    // most troops of the grade, and seconds between two new troops.
    static float GetSpawnTime(int grade, int lineCount);
    static int GetDispatchLineNum(int grade);
    static int GetDispatchScoreNum(int grade);
    static float GetDispatchAddScoreTime(int grade);

    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    friend TimedWaits::Moment BattleSeconds(double seconds);
    void Step();

    float rest_ = 0;       // time that has passed but hasn't been played yet
    std::int64_t now_ = 0; // nanoseconds of all steps
    TimedWaits waits_;
};

// The routine continues within a step of the battle, the next one at the earliest. It stops while the game is paused.
//
//     co_await BattleSeconds(0.5);
TimedWaits::Moment BattleSeconds(double seconds);

}

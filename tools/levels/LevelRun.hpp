#pragma once
#include "engine/time/Routine.hpp"
#include "tools/levels/Player.hpp"

// Waits for the home screen, then plays levels one after the other and prints a line for each.
class LevelRun : public engine::RoutineHost {
public:
    LevelRun(int first, int last, int battles) : first_(first), last_(last), battles_(battles) {}
    void Start() { StartRoutine(PlayAll()); }

private:
    struct Outcome {
        bool won = false;
        float seconds = 0;
    };
    engine::Routine PlayAll();
    engine::Routine Enter(int level);
    engine::Routine Play(int level, PlayerSkill skill);

    int first_, last_, battles_;
    Outcome outcome_; // of the last battle
};

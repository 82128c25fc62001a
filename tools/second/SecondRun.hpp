#pragma once
#include "engine/time/Routine.hpp"

// A player of the second game who buys, merges and places sensibly and watches no videos. Prints a line for each level:
// his gold, his strength and that of the enemies, and how many tries he needed.
class SecondRun : public engine::RoutineHost {
public:
    explicit SecondRun(int lastLevel) : lastLevel_(lastLevel) {}
    void Start() {
        if (lastLevel_ > 0) StartRoutine(PlayAll());
    }

private:
    engine::Routine PlayAll();
    int lastLevel_;
};

#pragma once
#include "engine/time/Routine.hpp"

// Plays the second game: buys, merges and places creatures sensibly, and watches no videos. Prints a line for each try
// at a level: whether it was won, the player's gold and strength, and the enemies' strength.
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

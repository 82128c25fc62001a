#pragma once
#include "framework/core/IControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::Insert {

// Decides when adverts come between levels, when the banner appears, and when the player is asked for a rating.
// All counts start at 0 each time the game starts.
class InsertControl : public ControlBase<InsertControl> {
public:
    // Call it after a result screen. The offset is how far the level has moved on since the fight.
    void ShowInsert(int levelOffset);
    // Call it when the player has just watched a video: the next advert is skipped.
    void IntervalInsert() { interval_ = 0; }
    // Once shown, it stays.
    void ShowBanner();
    void ShowEvaluate();

    int levelCompleteCount = 0; // levels passed in this run
    void AddTmpLevelComplete() { ++levelCompleteCount; }

private:
    int interval_ = 0;
    bool bannerShown_ = false;
};

}

#pragma once
#include "framework/core/IControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::Insert {

// When adverts come between the levels, from when on there is a banner, and when the player is asked for a rating. All
// counts begin at 0 with each start of the game.
class InsertControl : public ControlBase<InsertControl> {
public:
    // After a result screen. The offset is what the level has moved on since the fight.
    void ShowInsert(int levelOffset);
    // The player has just watched a video: the next advert is left out.
    void IntervalInsert() { interval_ = 0; }
    // Nothing hides it again.
    void ShowBanner();
    void ShowEvaluate();

    int levelCompleteCount = 0; // levels passed in this run
    void AddTmpLevelComplete() { ++levelCompleteCount; }

private:
    int interval_ = 0;
    bool bannerShown_ = false;
};

}

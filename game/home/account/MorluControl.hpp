#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/home/account/MorluLocalDataManager.hpp"

namespace Proj_vekt {

// What the main game asks of the second game mode's save.
class MorluControl : public ControlBase<MorluControl> {
public:
    Ref<MorluLocalDataManager> manager() const;
    int MorluLevelId() const;
    int AdsPlayCountOffset() const { return manager()->adsCountOffset; }
    void ResetAdsPlayCountOffset() { manager()->adsCountOffset = 0; }

    // Saves from before the first login go to the user's folder: that of the moment when OnMineInit was called.
    void OnMineInit();
    Routine MoveMorluFile();

private:
    std::string targetFolder_;
};

}

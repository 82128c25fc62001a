#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/home/account/MorluLocalDataManager.hpp"

namespace Proj_vekt {

// What the main game needs from the second game's save.
class MorluControl : public ControlBase<MorluControl> {
public:
    Ref<MorluLocalDataManager> manager() const;
    int MorluLevelId() const;
    int AdsPlayCountOffset() const { return manager()->adsCountOffset; }
    void ResetAdsPlayCountOffset() { manager()->adsCountOffset = 0; }

    // Moves saves made before the first login to the user's folder, as it was when OnMineInit was called.
    void OnMineInit();
    Routine MoveMorluFile();

private:
    std::string targetFolder_;
};

}

#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

enum class DiamondBagType {
    Normal, // may come
    CanBuy,
    InCD,  // was there today
    Exited // was bought
};

// The limited diamond bag: cheap diamonds for ten minutes, at most once in 24 hours, until the player has bought them.
// It comes after a video, and when the player has left the store three times in a day without buying anything.
class DiamondLimitedControl : public ControlBase<DiamondLimitedControl> {
public:
    static constexpr int ProductId = 100601;

    DiamondBagType CurStatus() const;
    std::string GetLeftTime() const; // "00:09:59"

    // Starts it, if it may come.
    void OpenDiamondLimitedBag();
    // The player has left the store without a purchase.
    void AddDiamondShopOpenCount();
    // It has been paid.
    void ExitedDiamondBag();
    // The diamonds that were in it.
    void ShowRewardUI();

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnVideo(const Values& args);
    bool MayStart() const;
};

}

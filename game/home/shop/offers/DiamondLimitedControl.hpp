#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

enum class DiamondBagType {
    Normal, // may start
    CanBuy,
    InCD,  // was offered less than a day ago
    Exited // has been bought
};

// The limited diamond bag: cheap diamonds for ten minutes, at most once every 24 hours, until the player has bought
// them. It is offered after a video, or when the player has left the store three times in a day without buying
// anything.
class DiamondLimitedControl : public ControlBase<DiamondLimitedControl> {
public:
    static constexpr int ProductId = 100601;

    DiamondBagType CurStatus() const;
    std::string GetLeftTime() const; // "00:09:59"

    // Starts the offer, if it may start.
    void OpenDiamondLimitedBag();
    // Call this when the player leaves the store without a purchase.
    void AddDiamondShopOpenCount();
    // Call this when the bag has been paid for.
    void ExitedDiamondBag();
    // Shows the diamonds from the bag.
    void ShowRewardUI();

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnVideo(const Values& args);
    bool MayStart() const;
};

}

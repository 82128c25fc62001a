#pragma once
#include "common/items/RewardData.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct LimitedItemBagInfo;

// The limited item bag: a bundle on sale for a few hours. It appears after certain levels, and is saved with the
// player's progress.
class ItemBagControl : public ControlBase<ItemBagControl> {
public:
    // Runs when a level has been won: the offer may start, or start over.
    void CheckLimitedIsOpen();
    bool IsLimitedBagExited() const;  // whether there is an offer
    std::string GetLimitedLeftTime(); // "02:03:04"
    // Call this when the bag has been paid for.
    void OnPurChaseLimitedSuccess() { RemoveLimitedItemBag(); }

    // Gives the rewards.
    void GetItemReward(const std::vector<ItemModule::RewardData>& rewards);

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnWarWin(const Values&) { CheckLimitedIsOpen(); }
    bool CheckoutLimitedItemBag(int level);
    LimitedItemBagInfo* Bag() const;
    std::int64_t LeftMilliseconds();
    void RemoveLimitedItemBag();
    bool ShowOnce();

    bool hasShowLimitedUI = false;
    double nextLook_ = 0;
};

}

#pragma once
#include "common/items/RewardData.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct LimitedItemBagInfo;

// The limited item bag: a bundle that is for sale for some hours. It comes when a certain level has been won, and is saved
// with the player's progress.
class ItemBagControl : public ControlBase<ItemBagControl> {
public:
    // A level has been won: the bag may come, or start over.
    void CheckLimitedIsOpen();
    bool IsLimitedBagExited() const;  // there is one
    std::string GetLimitedLeftTime(); // "02:03:04"
    // It has been paid.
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

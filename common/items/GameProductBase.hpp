#pragma once
#include "common/items/ItemBase.hpp"

namespace ItemModule {

// A product of the shared table that can be bought, ProductCount units at once.
class GameProductBase : public Counted {
public:
    explicit GameProductBase(const GameProductConfig& config, int count = 1);

    Own<ItemBase> GameItem; // none when the table of items lacks it: the product can't be bought
    GameProductConfig ProductConfig;
    int ProductCount;

    // Whether the player can pay and may still buy.
    virtual bool CheckOrder(int amount) const;
    // Does nothing when the check fails. The callback gets the argument back.
    virtual void Buy(int argument, const Callback<void(int)>& callback = {}, int amount = 1);
};

struct GameProductWeight : RandomObject {
    GameProductConfig config;
};

}

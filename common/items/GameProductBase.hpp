#pragma once
#include "common/items/ItemBase.hpp"

namespace ItemModule {

// A product from the shared table. One purchase gives ProductCount units.
class GameProductBase : public Counted {
public:
    explicit GameProductBase(const GameProductConfig& config, int count = 1);

    Own<ItemBase> GameItem; // null if it isn't in the item table; then the product can't be bought
    GameProductConfig ProductConfig;
    int ProductCount;

    // Whether the player can pay and may still buy.
    virtual bool CheckOrder(int amount) const;
    // Does nothing if CheckOrder fails. The callback gets the argument back.
    virtual void Buy(int argument, const Callback<void(int)>& callback = {}, int amount = 1);
};

struct GameProductWeight : RandomObject {
    GameProductConfig config;
};

}

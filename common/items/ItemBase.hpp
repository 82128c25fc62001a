#pragma once
#include "common/items/RewardData.hpp"

namespace ItemModule {

// An item from the table, and what can be done with it.
class ItemBase : public Counted {
public:
    explicit ItemBase(int itemId);
    std::optional<GameItemConfig> ItemConfig;

    // Gives the player this many, and tells the game, except in the online version.
    virtual void AddItem(std::int64_t amount);
    // Only counts them.
    virtual void AddItemOnlyModel(std::int64_t amount);
    virtual std::vector<RewardData> ItemToReward(std::int64_t amount) const;
    // Reports that the item was used; the caller has to remove it.
    virtual void Use(std::int64_t amount);
};

template<class Product>
class IFactory {
public:
    virtual ~IFactory() = default;
    // Null if there is no class for it.
    virtual Own<Product> Produce() = 0;
};

// Chooses the class of an item by its row.
class FactoryBase : public IFactory<ItemBase> {
public:
    explicit FactoryBase(int itemId);
    std::optional<GameItemConfig> ItemConfig;

    Own<ItemBase> Produce() override { return {}; }
};

}

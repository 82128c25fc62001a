#pragma once
#include "common/activities/ActivityID.hpp"
#include "common/items/ItemBase.hpp"

namespace CommonGameModule::Activity {
using ItemModule::ItemBase;

struct ActivityItemConst {
    static constexpr int SilverBox = 120001, GoldBox = 120002, Currency = 130001, PassPort = 2001;
};

// Makes the items of an activity. Those that have their own override Produce; here there is none for any row.
class ActivityFactoryBase : public ItemModule::IFactory<ItemBase> {
public:
    explicit ActivityFactoryBase(int itemId);
    std::optional<ItemModule::GameItemConfig> ItemConfig;

    Own<ItemBase> Produce() override;
};
class ActivityCurrencyItem_Factory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
    Own<ItemBase> Produce() override { return {}; }
};
class ActivityExpItem_Factory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
    Own<ItemBase> Produce() override { return {}; }
};
class ActivityPackageItem_Factory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
    Own<ItemBase> Produce() override { return {}; }
};

// Bases for the items of activities, by kind: currencies and points, things such as a paid refresh, experience.
class ActivityVirtualItemBase : public ItemBase {
public:
    using ItemBase::ItemBase;
};
class ActivitySpecialItemBase : public ItemBase {
public:
    using ItemBase::ItemBase;
};
class ActivityExpItemBase : public ItemBase {
public:
    using ItemBase::ItemBase;
};
// A package, whose rewards are drawn when it is used.
class ActivityPackageItemBase : public ItemBase {
public:
    using ItemBase::ItemBase;
    // Opens one, whatever the amount.
    void Use(std::int64_t amount) override;
};

}

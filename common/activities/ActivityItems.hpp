#pragma once
#include "common/activities/ActivityID.hpp"
#include "common/items/ItemBase.hpp"

namespace CommonGameModule::Activity {
using ItemModule::ItemBase;

struct ActivityItemConst {
    static constexpr int SilverBox = 120001, GoldBox = 120002, Currency = 130001, PassPort = 2001;
};

// Creates the items of an activity: none, unless the activity has its own.
class ActivityFactoryBase : public ItemModule::FactoryBase {
public:
    using FactoryBase::FactoryBase;
};
class ActivityCurrencyItem_Factory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
};
class ActivityExpItem_Factory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
};
class ActivityPackageItem_Factory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
};

// Base classes for activity items, by kind: currencies and points, special items such as a paid refresh, experience.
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
    // Opens one package, whatever the amount.
    void Use(std::int64_t amount) override;
};

}

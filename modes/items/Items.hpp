#pragma once
#include "common/items/ItemBase.hpp"
#include "modes/Proj_morlu.hpp"

// The goods of this game, by their kinds in the table.
namespace Proj_morlu::Item {

using ItemModule::ItemBase;

class PackageItemBase : public ItemBase {
public:
    using ItemBase::ItemBase;
};
class PackageItem_OpenAuto : public PackageItemBase {
public:
    using PackageItemBase::PackageItemBase;
};
class PackageItem_OepnManual : public PackageItemBase {
public:
    using PackageItemBase::PackageItemBase;
};

class VirtualItemBase : public ItemBase {
public:
    using ItemBase::ItemBase;
};
// Also counted in the statistics. Using it subtracts it.
class VirtualItem_Gold : public VirtualItemBase {
public:
    using VirtualItemBase::VirtualItemBase;
    void AddItem(std::int64_t amount) override;
    void Use(std::int64_t amount) override { AddItem(-amount); }
};
class VirtualItem_Diamond : public VirtualItemBase {
public:
    using VirtualItemBase::VirtualItemBase;
};
// The amount is the skin's id: adding unlocks the skin, using puts it on.
class VirtualItem_Skin : public VirtualItemBase {
public:
    using VirtualItemBase::VirtualItemBase;
    void AddItem(std::int64_t skinId) override;
    void Use(std::int64_t skinId) override;
};

// Null for a kind without a class, or an id that isn't in the table, which is also logged as an error.
class FactoryBase : public ItemModule::FactoryBase {
public:
    explicit FactoryBase(int itemId);
    Own<ItemBase> Produce() override;
};
class PackageItem_Factory : public FactoryBase {
public:
    using FactoryBase::FactoryBase;
    Own<ItemBase> Produce() override;
};
class VirtualItem_Factory : public FactoryBase {
public:
    using FactoryBase::FactoryBase;
    Own<ItemBase> Produce() override;
};

}

#pragma once
#include "common/items/ItemBase.hpp"
#include "game/base/Proj_vekt.hpp"

// The classes of the main game's items.
namespace Proj_vekt::Item {

struct PackageItemBase : ItemModule::ItemBase {
    using ItemBase::ItemBase;
};
struct PackageItem_OpenAuto : PackageItemBase {
    using PackageItemBase::PackageItemBase;
};
struct PackageItem_OepnManual : PackageItemBase {
    using PackageItemBase::PackageItemBase;
};

struct VirtualItemBase : ItemModule::ItemBase {
    using ItemBase::ItemBase;
};
struct VirtualItem_Gold : VirtualItemBase {
    using VirtualItemBase::VirtualItemBase;
};
struct VirtualItem_Diamond : VirtualItemBase {
    using VirtualItemBase::VirtualItemBase;
};

// Picks the class by the item's type1 and type2; null for all other kinds.
struct FactoryBase : ItemModule::FactoryBase {
    using ItemModule::FactoryBase::FactoryBase;
    Own<ItemModule::ItemBase> Produce() override;
};

}

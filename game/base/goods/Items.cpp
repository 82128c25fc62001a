#include "game/base/goods/Items.hpp"

namespace Proj_vekt::Item {

Own<ItemModule::ItemBase> FactoryBase::Produce() {
    if (!ItemConfig) return {};
    int id = ItemConfig->id;
    auto is = [&](int type1, int type2) { return ItemConfig->type1 == type1 && ItemConfig->type2 == type2; };
    if (is(1, 1)) return Make<VirtualItem_Gold>(id);
    if (is(1, 2)) return Make<VirtualItem_Diamond>(id);
    if (is(2, 1)) return Make<PackageItem_OpenAuto>(id);
    if (is(2, 2)) return Make<PackageItem_OepnManual>(id);
    return {};
}

}

#include "modes/items/ItemControl.hpp"

namespace Proj_morlu {
namespace {

using Item::ItemManager;
using ItemModule::GlobalItemManager;

}

void ItemControl::AddItem(int id, int amount) {
    if (Own<ItemModule::ItemBase> item = ItemManager::GetItem(id)) item->AddItem(amount);
}

void ItemControl::UseItem(int id, int amount) {
    if (Own<ItemModule::ItemBase> item = ItemManager::GetItem(id)) item->Use(amount);
}

bool ItemControl::CheckItemCount(int id, int amount) const {
    return GlobalItemManager::Instance().CheckItemCount(id, amount);
}

int ItemControl::GetItemCount(int id) const { return static_cast<int>(GlobalItemManager::Instance().GetItemCount(id)); }

std::optional<ItemModule::ItemUserData> ItemControl::GetItemUserData(int id) const {
    const ItemModule::ItemUserData* data = GlobalItemManager::Instance().ItemUserDatas().Find(id);
    return data ? std::optional(*data) : std::nullopt;
}

}

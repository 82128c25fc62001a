#pragma once
#include "common/items/ItemManagerData.hpp"
#include "framework/core/IControl.hpp"
#include "modes/items/ItemManager.hpp"

namespace Proj_morlu {

// For the screens: adds, uses and counts the goods of the shared item module. Their gold isn't that of the levels.
class ItemControl : public ControlBase<ItemControl> {
public:
    void AddItem(int id, int amount);
    void UseItem(int id, int amount);
    bool CheckItemCount(int id, int amount) const;
    int GetItemCount(int id) const;
    std::optional<ItemModule::ItemUserData> GetItemUserData(int id) const;
};

}

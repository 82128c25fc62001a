#include "modes/items/Items.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/CLog.hpp"
#include "modes/shared/Enums.hpp"
#include "modes/shared/StatisticsEvent.hpp"
#include "modes/skins/SkinControl.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace Proj_morlu::Item {

void VirtualItem_Gold::AddItem(std::int64_t amount) {
    ItemBase::AddItem(amount);
    GameStatisticsExpansion::AddEventCount(StatisticsEvent::GoldNumber, static_cast<int>(amount));
}

void VirtualItem_Skin::AddItem(std::int64_t skinId) {
    ItemBase::AddItem(skinId);
    Skin::SkinControl& skins = Skin::SkinControl::I();
    skins.Skin_Unlock(skins.GetSkinConfig(static_cast<int>(skinId)));
}

void VirtualItem_Skin::Use(std::int64_t skinId) {
    item_use& event = ReportManager::Instance()->GetNewReportJsonData<item_use>();
    event.item_id = ItemConfig->id;
    event.item_game = ItemConfig->item_game;
    event.item_type1 = ItemConfig->type1;
    event.item_type2 = ItemConfig->type2;
    event.item_number = static_cast<int>(skinId);
    ReportManager::Instance()->NewReport_item_use(event);
    Skin::SkinControl& skins = Skin::SkinControl::I();
    skins.Skin_Use(skins.GetSkinConfig(static_cast<int>(skinId)));
}

FactoryBase::FactoryBase(int itemId) : ItemModule::FactoryBase(itemId) {
    if (!ItemConfig) CLog::Error("无法创建当前道具 id :" + std::to_string(itemId));
}

Own<ItemBase> FactoryBase::Produce() {
    if (!ItemConfig) return nullptr;
    switch (static_cast<ItemType>(ItemConfig->type1)) {
    case ItemType::VirtualItem: return VirtualItem_Factory(ItemConfig->id).Produce();
    case ItemType::PackageItem: return PackageItem_Factory(ItemConfig->id).Produce();
    }
    return nullptr;
}

Own<ItemBase> PackageItem_Factory::Produce() {
    switch (static_cast<PackageItem>(ItemConfig->type2)) {
    case PackageItem::OpenAuto: return Make<PackageItem_OpenAuto>(ItemConfig->id);
    case PackageItem::OepnManual: return Make<PackageItem_OepnManual>(ItemConfig->id);
    }
    return nullptr;
}

Own<ItemBase> VirtualItem_Factory::Produce() {
    switch (static_cast<VirtualItem>(ItemConfig->type2)) {
    case VirtualItem::Gold: return Make<VirtualItem_Gold>(ItemConfig->id);
    case VirtualItem::Diamond: return Make<VirtualItem_Diamond>(ItemConfig->id);
    case VirtualItem::Skin: return Make<VirtualItem_Skin>(ItemConfig->id);
    }
    return nullptr;
}

}

#include "modes/items/ItemManager.hpp"
#include "engine/input/Input.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/GlobalData.hpp"
#include "modes/items/Items.hpp"

namespace Proj_morlu::Item {
namespace {

using ItemModule::GlobalItemManager;
using ItemModule::RewardData;

void LogEach(const char* what, const std::vector<RewardData>& rewards) {
    for (const RewardData& reward : rewards) CLog::Log(what, reward.itemId, " - ", reward.itemCount);
}

}

Own<ItemModule::ItemBase> ItemManager::GetItem(int id) { return FactoryBase(id).Produce(); }

void ItemManager::OnInit() { GlobalItemManager::Instance().Init(ReadLocalData(), this); }
void ItemManager::OnSave() { SaveLocalData(GlobalItemManager::Instance().OnSave()); }
void ItemManager::OnRelease() { GlobalItemManager::Instance().OnRelease(); }

// Testers fill their purse with the space key.
void ItemManager::Update() {
    constexpr int diamonds = ItemModule::ItemConst::ItemId_Diamond;
    if (GlobalData::IsReleaseVersion() || !TheInput().KeyDown(Key::Space)) return;
    GlobalItemManager::Instance().AddRewards({{diamonds, 500}, {diamonds, 500}});
    for (const auto& [id, item] : GlobalItemManager::Instance().ItemUserDatas())
        CLog::Log("现有道具: ", id, " - ", item.itemCount);
}

void ItemManager::AddRewards(const std::vector<RewardData>& rewards) { LogEach("获得了道具: ", rewards); }
void ItemManager::ExpendReward(const std::vector<RewardData>& rewards) { LogEach("消耗了道具: ", rewards); }

}

#include "common/statistics/GameStatisticsManager.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/statistics/GameStatisticsOffNetStrategy.hpp"
#include "framework/storage/GlobalData.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

auto FindItem(auto& items, int itemId) { return std::ranges::find(items, itemId, &StatisticsItemData::eventId); }

}

void GameStatisticsManager::TellChange(int id, Values change) {
    const std::string key = GameStatisticsExpansion::MessageKey(id);
    change.emplace_back(key); // as SendMessageGetKey does
    CommonMsgDispatcher::SendToAll(key, change);
}

void GameStatisticsManager::OnInit() {
    if (!GlobalData::UseGameCollectionNetVersion) strategy = std::make_unique<GameStatisticsOffNetStrategy>(*this);
}

void GameStatisticsManager::InitStrategy(Action initOver) {
    initOver_ = std::move(initOver);
    if (strategy) strategy->InitData();
}

void GameStatisticsManager::UpdateDataCallBack(const std::string& json) {
    if (!strategy) return;
    strategy->ReadData(json);
    std::exchange(initOver_, {})();
    CommonMsgDispatcher::SendMessage(CommonMessage::StatisticsRefresh);
}

void GameStatisticsManager::OnSave() {
    if (strategy) strategy->OnSave();
}

void GameStatisticsManager::OnRelease() {
    if (strategy) strategy->Release();
}

void GameStatisticsManager::InstallData(GameStatisticsJsonData record) {
    eventTable.Clear();
    for (GameStatisticsData& counter : std::exchange(record.datas, {}))
        eventTable[counter.StatisticsEvent] = std::move(counter);
    jsonData = std::move(record);
}

GameStatisticsData& GameStatisticsManager::Counter(int id) {
    GameStatisticsData& counter = eventTable[id];
    counter.StatisticsEvent = id;
    return counter;
}

std::int64_t GameStatisticsManager::GetEventCount(int id) const {
    const GameStatisticsData* counter = eventTable.Find(id);
    return counter ? counter->count : 0;
}

std::int64_t GameStatisticsManager::GetEventCount(int id, int itemId) const {
    const GameStatisticsData* counter = eventTable.Find(id);
    if (!counter || counter->items.empty()) return GetEventCount(id);
    auto item = FindItem(counter->items, itemId);
    return item == counter->items.end() ? 0 : item->count;
}

void GameStatisticsManager::AddEventCount(int id, std::int64_t amount) {
    Counter(id).count += amount;
    TellChange(id, {amount});
}

void GameStatisticsManager::AddEventCount(int id, int itemId, std::int64_t amount) {
    auto& items = Counter(id).items;
    auto item = FindItem(items, itemId);
    if (item == items.end())
        items.push_back({itemId, amount});
    else
        item->count += amount;
    TellChange(id, {amount, itemId});
}

void GameStatisticsManager::SetEventCount(int id, std::int64_t value) {
    if (value == 0) return ResetEventCount(id);
    std::int64_t change = value - std::exchange(Counter(id).count, value);
    TellChange(id, {change});
}

void GameStatisticsManager::SetEventCount(int id, int itemId, std::int64_t value) {
    std::int64_t change = value;
    if (itemId == 0 && !eventTable.Has(id)) {
        Counter(id).count = value;
    } else {
        auto& items = Counter(id).items;
        auto item = FindItem(items, itemId);
        if (item == items.end())
            items.push_back({itemId, value});
        else
            change -= std::exchange(item->count, value);
    }
    TellChange(id, {change, itemId});
}

void GameStatisticsManager::ResetEventCount(int id) {
    std::int64_t old = GetEventCount(id);
    eventTable.Remove(id);
    TellChange(id, {-old});
}

}

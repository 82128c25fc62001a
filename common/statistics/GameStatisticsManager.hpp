#pragma once
#include "common/statistics/GameStatisticsData.hpp"
#include "common/statistics/GameStatisticsStratrgyBase.hpp"
#include "engine/base/OrderedMap.hpp"
#include "framework/storage/DataManagerBase.hpp"

namespace GameFramework {

// Holds the counters and saves them. Games count through GameStatisticsExpansion, which explains these operations.
class GameStatisticsManager : public DataManagerBase {
public:
    std::string DataKey() const override { return "CommonGameModule" + DataManagerBase::DataKey(); }
    void OnInit() override;
    void OnSave() override;
    void OnRelease() override;
    void UpdateDataCallBack(const std::string& json) override;

    // Null in the online version, which counts nothing itself.
    std::unique_ptr<GameStatisticsStratrgyBase> strategy;
    // Loads the data. The callback is called once, when it has arrived.
    void InitStrategy(Action initOver);

    // The record without its counters, which are in eventTable.
    GameStatisticsJsonData jsonData;
    OrderedMap<int, GameStatisticsData> eventTable;
    void InstallData(GameStatisticsJsonData record);

    std::int64_t GetEventCount(int id) const;
    std::int64_t GetEventCount(int id, int itemId) const;
    void AddEventCount(int id, std::int64_t amount);
    void AddEventCount(int id, int itemId, std::int64_t amount);
    void SetEventCount(int id, std::int64_t value);
    void SetEventCount(int id, int itemId, std::int64_t value);
    void ResetEventCount(int id);
    static void TellChange(int id, Values change = {});

private:
    GameStatisticsData& Counter(int id);
    Action initOver_;
};

}

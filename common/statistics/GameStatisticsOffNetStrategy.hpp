#pragma once
#include "common/statistics/GameStatisticsStratrgyBase.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/Listener.hpp"

namespace GameFramework {

class GameStatisticsManager;

// Keeps the statistics in the manager's file, and counts what the messages from the sdk and the goods report: adverts,
// items, purchases, started activities, days. Daily counters start over with the daily refresh.
class GameStatisticsOffNetStrategy : public GameStatisticsStratrgyBase, Listener {
public:
    explicit GameStatisticsOffNetStrategy(GameStatisticsManager& manager) : manager_(manager) {}

    void InitData() override;
    void ReadData(const std::string& json) override;
    void OnSave() override;
    void Update() override;
    void Release() override;
    std::int64_t GetDate() const override;

private:
    void OnShowInterst(const Values& args);
    void OnAdsPlayed(const Values& args);
    void OnItemChange(const Values& args);
    void OnProductReset(const Values& args);
    void OnProductReward(const Values& args);
    void OnActivityLaunch(const Values& args);
    void OnDailyRefresh(std::int64_t refreshTime);
    void TellNewDate();

    GameStatisticsManager& manager_;
    float seconds_ = 0;
    Date lastDate_; // of the last second
};

}

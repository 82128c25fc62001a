#pragma once
#include "common/activities/NetStratrgyBase.hpp"
#include "common/tasks/achievements/AchievementData.hpp"

namespace CommonGameModule::Achievement {

class AchievementActivity;
class AchievementMgr;

// Runs the achievements. This base class updates them as the statistics change; AchievementActivity explains the
// operations. moduleData.datas has every level in the tables, sorted by AchievementItemData::Order.
class AchievementStrategyBase : public NetStratrgyBase<AchievementData, AchievementActivity, AchievementMgr> {
public:
    // Everything starts over.
    virtual void OnDataRefresh() {}
    virtual void OnDataReset() {}

    virtual void SetProgress(int id, std::int64_t value) = 0;
    virtual void GetAchievementReward(int id) = 0;
    virtual void GetAllAchievementReward() = 0;
    virtual void GetAccReward(int points) = 0;

    AchievementItemData* Find(int id);
    std::vector<AccAchievementItemData> GetAccItems() const;
    // Sorts the levels and tells everybody.
    void RefreshAllList();

protected:
    void RegisterStatisticListeners();
    void RemoveStatisticListeners();

private:
    void OnStatisticChanged(const Values& args);
    std::vector<std::string> messKeyList_; // what it listens to
};

}

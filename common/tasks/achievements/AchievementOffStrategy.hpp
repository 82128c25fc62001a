#pragma once
#include "common/activities/NetStratrgyBase.hpp"
#include "common/tasks/achievements/AchievementData.hpp"

namespace CommonGameModule::Achievement {

class AchievementActivity;
class AchievementMgr;

// Achievements in the player's files: loads them, lets them follow the statistics, pays. AchievementActivity tells what
// the operations do. moduleData.datas has every level of the tables, sorted by AchievementItemData::Order.
class AchievementOffStrategy : public NetStratrgyBase<AchievementData, AchievementActivity, AchievementMgr> {
public:
    void BeginLoad() override;
    void ReadData(const std::string& json) override;
    void Release() override;
    void SaveModuleData() override;
    // Everything begins anew.
    void OnDataRefresh();

    AchievementItemData* Find(int id);
    // Sorts it and tells everybody.
    void RefreshAllList();

    void GetAchievementReward(int id);
    void GetAllAchievementReward();
    void GetAccReward(int points);
    std::vector<AccAchievementItemData> GetAccItems() const;

private:
    void RegisterStatisticListeners();
    void RefreshTaskProgress(const Values& args = {});
    void OnStatisticChanged(const Values& args);
    void SetProgress(AchievementItemData& item, std::int64_t value);
    void Claim(AchievementItemData& item);
    void TellClaimed(int id);
    void OnPointAdd(const Values& args);
    int ReachedStage() const;

    std::vector<std::string> messKeyList_; // what it listens to
};

}

#pragma once
#include "common/tasks/achievements/AchievementStrategyBase.hpp"

namespace CommonGameModule::Achievement {

// Achievements in the player's files: loads them, counts progress and gives the rewards.
class AchievementOffStrategy : public AchievementStrategyBase {
public:
    void BeginLoad() override;
    void ReadData(const std::string& json) override;
    void Release() override;
    void SaveModuleData() override;
    void OnDataRefresh() override;

    void SetProgress(int id, std::int64_t value) override;
    void GetAchievementReward(int id) override;
    void GetAllAchievementReward() override;
    void GetAccReward(int points) override;

private:
    void RefreshTaskProgress(const Values& args = {});
    void Claim(AchievementItemData& item);
    void TellClaimed(int id);
    void OnPointAdd(const Values& args);
    int ReachedStage() const;

    // Saved achievements that aren't in the table, or no longer. A newer version on the player's other phone may know
    // them, and their rewards have to stay taken there.
    std::vector<AchievementItemData> newer_;
};

}

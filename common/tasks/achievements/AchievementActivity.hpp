#pragma once
#include "common/activities/ActivityControl.hpp"
#include "common/tasks/achievements/AchievementMgr.hpp"

namespace CommonGameModule::Achievement {

// Achievements: chains of levels that count a statistic, each with a reward, and rewards for the points they bring.
//
//     Ref<AchievementActivity> achievements =
//         ActivityControl::I().GetActivity<AchievementActivity>(ActivityID::Achievement);
class AchievementActivity : public ActivityBase {
public:
    static constexpr ActivityControlRegister Mark{ActivityID::Achievement};

    // All levels, those with a waiting reward first. Empty until the save is loaded.
    std::vector<AchievementItemData> achievements() const;
    // No value, with a line in the log, if the id is unknown.
    std::optional<AchievementItemData> GetAchievementItem(int id) const;
    // The player's current level in each chain, sorted. A finished chain is shown only if it has a single level, or if
    // no chain before it is shown.
    std::vector<AchievementItemData> GetAchievementsListByType(int type) const;
    // These do nothing if the goal hasn't been reached or the reward has been taken.
    void GetAchievementReward(int id);
    void GetAllAchievementReward();

    std::vector<AccAchievementItemData> GetAccItems() const;
    // No value, with a line in the log, if the stage is unknown.
    std::optional<AccAchievementItemData> GetLivenessItemByID(int points) const;
    std::optional<AccAchievementItemData> CanGetAccRewardData() const;
    void GetAccReward(int points);

    std::unique_ptr<ItemModule::IFactory<ItemBase>> CreateFactory(int itemId) const override;
    void OnCreate() override {}
    void OnDataRefresh() override;
    void OnDataReset() override;
    void Update() override {}
    void OnDispose() override {}

private:
    // Null in the online version, and once the game has ended.
    static AchievementStrategyBase* Strategy();
};

}

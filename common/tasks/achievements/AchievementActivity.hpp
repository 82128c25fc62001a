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

    // All levels, those with a waiting reward first. None before the save is there.
    std::vector<AchievementItemData> achievements() const;
    // None, with a line in the log, for an unknown one.
    std::optional<AchievementItemData> GetAchievementItem(int id) const;
    // The level of each chain that the player is at, sorted. A finished chain is only there when the type has no other.
    std::vector<AchievementItemData> GetAchievementsListByType(int type) const;
    // Do nothing for what isn't reached or has been taken.
    void GetAchievementReward(int id);
    void GetAllAchievementReward();

    std::vector<AccAchievementItemData> GetAccItems() const;
    // None, with a line in the log, for an unknown stage.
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
    // None in the online version, and once the game has ended.
    static AchievementStrategyBase* Strategy();
};

}

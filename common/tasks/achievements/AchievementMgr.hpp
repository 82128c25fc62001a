#pragma once
#include "common/tasks/achievements/AchievementStrategyBase.hpp"

namespace CommonGameModule::Achievement {

// Keeps what has been achieved.
class AchievementMgr : public CommonModuleManagerBase {
public:
    static constexpr ModelRegister Mark{};
    int activityID() const override { return ActivityID::Achievement; }
    void OnInit() override;
    void InitStrategy() override;
    void OnSave() override;
    void OnRelease() override;
    void UpdateDataCallBack(const std::string& json) override;

    // The online version sets its own and calls InitStrategy.
    std::unique_ptr<AchievementStrategyBase> strategy;

private:
    void OnAchievementDataUpdated(const AchievementData& data);
};

}

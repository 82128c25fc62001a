#pragma once
#include "common/tasks/achievements/AchievementOffStrategy.hpp"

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

    std::unique_ptr<AchievementOffStrategy> strategy; // none in the online version

private:
    void OnAchievementDataUpdated(const AchievementData& data);
};

}

#pragma once
#include "common/tasks/ChildTaskActivity.hpp"
#include "common/tasks/achievements/AchievementActivity.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Tells the statistics, for which tasks wait, what the game keeps elsewhere, and the home screen whether rewards wait.
class ActivityAchievementTaskControl : public ControlBase<ActivityAchievementTaskControl> {
public:
    static constexpr int DailyList = 130001;
    // The level at which the tasks come into the game.
    static constexpr int FirstLevel = 10;

    // None until the activities have been loaded.
    Ref<CommonGameModule::Task::ChildTaskActivity> DailyAct() const;
    Ref<CommonGameModule::Achievement::AchievementActivity> AchiAct() const;
    // One task is only for players whose game has no troop upgrades, others for phones that have videos.
    static bool IsOffered(const CommonGameModule::Task::TaskItemData& task);
    // Rewards wait.
    bool IsDailyCanComplete() const;
    bool IsAchiCanComplete() const;
    void SetRedDot() const;

    // After each login: the save may be another one.
    void OnLateInit();
    // The player may have new ones.
    void CountSkins() const;
    // Whenever the files of the second game have been read.
    void InitMorluEventCount() const;

    void OnInit() override;

private:
    void InitEventBaseData() const;
    void RefreshData(const Values& args);
    void OnRewardsChange(const Values& args) { SetRedDot(); }
    void OnToolChange(const Values& args);
    void OnAdsPlayCallBack(const Values& args);
};

}

#pragma once
#include "common/tasks/ChildTaskActivity.hpp"
#include "common/tasks/achievements/AchievementActivity.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Passes values kept elsewhere in the game to the statistics, which tasks wait for, and tells the home screen whether
// rewards can be claimed.
class ActivityAchievementTaskControl : public ControlBase<ActivityAchievementTaskControl> {
public:
    static constexpr int DailyList = 130001;
    // The level that unlocks tasks.
    static constexpr int FirstLevel = 10;

    // Null until the activities have loaded.
    Ref<CommonGameModule::Task::ChildTaskActivity> DailyAct() const;
    Ref<CommonGameModule::Achievement::AchievementActivity> AchiAct() const;
    // One task is only for players without troop upgrades; others are only for phones that have videos.
    static bool IsOffered(const CommonGameModule::Task::TaskItemData& task);
    // Whether rewards can be claimed.
    bool IsDailyCanComplete() const;
    bool IsAchiCanComplete() const;
    void SetRedDot() const;

    // Call this after each login, because the save may have changed.
    void OnLateInit();
    // Call this when the player may have new skins.
    void CountSkins() const;
    // Call this whenever the second game's files have been read.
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

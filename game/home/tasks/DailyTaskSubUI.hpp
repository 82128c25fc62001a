#pragma once
#include "common/tasks/ChildTaskActivity.hpp"
#include "game/home/tasks/TaskSubUI.hpp"

namespace Proj_vekt::UI::MainMenu {

// The daily tasks. The panel shows the gifts and the time until the next day's tasks.
class DailyTaskSubUI : public TaskSubUI {
public:
    // `changed` is called whenever points or gifts may have changed, `countdown` once a second.
    DailyTaskSubUI(Action changed, Callback<void(int seconds)> countdown);

    int CurLivenessValue() const { return List() ? List()->ext.livenessValue : 0; }
    std::vector<CommonGameModule::Task::LivenessItemData> LivenessItems() const;
    void ClaimLivenessReward(int id);

private:
    static std::shared_ptr<CommonGameModule::Task::ChildTaskData> List();
    std::vector<Activity::TaskItemItemData> Rows() const override;
    void Pay(const Activity::TaskItemItemData& row) override;
    void OnRefresh(const Values& args);
    void OnResetTimeRefresh(const Values& args);

    Action changed_;
    Callback<void(int)> countdown_;
};

}

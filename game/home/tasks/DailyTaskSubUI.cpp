#include "game/home/tasks/DailyTaskSubUI.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

using namespace CommonGameModule;
using Activity::TaskItemItemData;
using Messages = Task::GlobalEventType;
using Bridge = ActivityAchievementTaskControl;

}

DailyTaskSubUI::DailyTaskSubUI(Action changed, Callback<void(int)> countdown)
    : TaskSubUI(Activity::TaskType::DailyTask), changed_(std::move(changed)), countdown_(std::move(countdown)) {
    for (std::string_view name : {Messages::CommonModule_RefreshTaskList, Messages::CommonModule_ExtRefresh})
        Listen<CommonMsgDispatcher>(name, {this, &DailyTaskSubUI::OnRefresh});
    Listen<CommonMsgDispatcher>(Messages::CommonModule_ResetTimeRefresh, {this, &DailyTaskSubUI::OnResetTimeRefresh});
}

std::shared_ptr<Task::ChildTaskData> DailyTaskSubUI::List() {
    const Ref<Task::ChildTaskActivity> daily = Bridge::I().DailyAct();
    return daily ? daily->taskData : nullptr;
}

std::vector<Task::LivenessItemData> DailyTaskSubUI::LivenessItems() const {
    return List() ? List()->ext.GetLivenessItems() : std::vector<Task::LivenessItemData>();
}

void DailyTaskSubUI::ClaimLivenessReward(int id) { Bridge::I().DailyAct()->GetLivenessReward(id); }
void DailyTaskSubUI::Pay(const TaskItemItemData& row) { Bridge::I().DailyAct()->TaskComplete(row.uid); }

std::vector<TaskItemItemData> DailyTaskSubUI::Rows() const {
    std::vector<TaskItemItemData> rows;
    if (!List()) return rows;
    for (const Task::TaskItemData& task : List()->tasks) {
        if (task.state != 0 || !Bridge::IsOffered(task)) continue;
        const auto& config = *task.Config();
        TaskItemItemData& row = rows.emplace_back(TaskItemItemData{.uid = task.uid, .id = task.id, .dis = config.des});
        row.canComplete = task.CanComplete();
        row.liveness = config.liveness;
        if (!task.conditions.empty()) {
            row.prog = task.conditions[0].value;
            row.number = task.Target(0);
            row.contentType = task.conditions[0].key;
        }
        if (!config.rewards.empty()) {
            row.rewardId = config.rewards[0].datas.at(0);
            row.rewardCount = config.rewards[0].datas.at(1);
        }
    }
    return rows;
}

void DailyTaskSubUI::OnRefresh(const Values& args) {
    if (args[0].ToInt() != Bridge::DailyList) return;
    Refresh();
    changed_();
}

void DailyTaskSubUI::OnResetTimeRefresh(const Values& args) {
    if (args[0].ToInt() == Bridge::DailyList)
        countdown_(static_cast<int>(std::max<std::int64_t>(args[1].ToInt64(), 0) / 1000));
}

}

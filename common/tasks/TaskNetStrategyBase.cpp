#include "common/tasks/TaskNetStrategyBase.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/tasks/ChildTaskActivity.hpp"
#include "engine/base/Guarded.hpp"

namespace CommonGameModule::Task {

using Bus = CommonMsgDispatcher;
using Statistics = GameStatisticsExpansion;

void TaskNetStrategyBase::InitStrategy(Ref<ChildTaskActivity> list, std::shared_ptr<ChildTaskData> listData) {
    activity = list;
    data = std::move(listData);
    data->Sort();
    Activate();
    RegisterStatisticListeners();
    Bus::AddEventListener(Statistics::MessageKey(StatisticsEvent::Date), {this, &TaskNetStrategyBase::OnDateTick});
}

void TaskNetStrategyBase::Release() {
    RemoveStatisticListeners();
    Bus::RemoveEventListener(Statistics::MessageKey(StatisticsEvent::Date), {this, &TaskNetStrategyBase::OnDateTick});
}

void TaskNetStrategyBase::RegisterStatisticListeners() {
    RemoveStatisticListeners();
    for (const TaskItemData& task : data->tasks)
        for (const Condition& condition : task.conditions)
            if (const std::string& name = Statistics::MessageKey(condition.key);
                std::ranges::count(messKeyList_, name) == 0)
                messKeyList_.push_back(name);
    for (const std::string& name : messKeyList_)
        Bus::AddEventListener(name, {this, &TaskNetStrategyBase::OnStatisticChanged});
}

void TaskNetStrategyBase::RemoveStatisticListeners() {
    for (const std::string& name : std::exchange(messKeyList_, {}))
        Bus::RemoveEventListener(name, {this, &TaskNetStrategyBase::OnStatisticChanged});
}

void TaskNetStrategyBase::SendList() const {
    Bus::SendMessage(GlobalEventType::CommonModule_RefreshTaskList, {data->activityID, data});
}

// The arguments: the change, the item if there is one, and the message's name.
void TaskNetStrategyBase::OnStatisticChanged(const Values& args) {
    if (args.size() < 2 || !activity || !activity->IsLaunched()) return;
    Condition changed{args.back().ToInt(), args[0].ToInt64(), {}};
    if (args.size() == 3) changed.arg = {args[1].ToInt()};
    Guarded("the progress of tasks", [&] {
        bool isCounted = false;
        for (TaskItemData& task : data->tasks)
            for (std::size_t i = 0; i < task.conditions.size(); ++i) {
                if (!task.conditions[i].KeyEqual(changed)) continue;
                SetProgress(task, i, std::max<std::int64_t>(task.conditions[i].value + changed.value, 0));
                isCounted = true;
            }
        if (!isCounted) return;
        data->Sort();
        SendList();
    });
}

}

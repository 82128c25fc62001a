#include "game/home/tasks/DailyManagerDataHandel.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "framework/core/CLog.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt::Helper {
namespace {

using namespace CommonGameModule::Task;
using Handel = DailyManagerDataHandel;
constexpr auto ListMessage = CommonGameModule::Task::GlobalEventType::CommonModule_RefreshTaskList;
constexpr auto ExtMessage = CommonGameModule::Task::GlobalEventType::CommonModule_ExtRefresh;

std::shared_ptr<ChildTaskData> DailyList(const Values& args) {
    if (args[0].ToInt() != ActivityAchievementTaskControl::DailyList) return {};
    return args[1].As<std::shared_ptr<ChildTaskData>>();
}

}

void Handel::UpdateDataCallBack(const std::string& json) {
    if (json.empty()) return;
    oldData_ = ReadRecord<DailySaveData>(json);
    Listen<CommonMsgDispatcher>(ListMessage, {this, &Handel::OnRefreshTaskList});
    Listen<CommonMsgDispatcher>(ExtMessage, {this, &Handel::OnExtRefresh});
}

void Handel::OnRefreshTaskList(const Values& args) {
    const std::shared_ptr<ChildTaskData> list = DailyList(args);
    if (!list) return;
    for (TaskItemData& task : list->tasks) {
        auto old = std::ranges::find(oldData_.datas, task.id, &DailyItemData::id);
        if (old == oldData_.datas.end()) {
            CLog::Warning(list->activityID);
            continue;
        }
        if (!task.conditions.empty()) task.conditions[0].value = old->progress;
        task.state = old->state;
    }
    list->Sort();
    CommonMsgDispatcher::RemoveEventListener(ListMessage, {this, &Handel::OnRefreshTaskList});
}

void Handel::OnExtRefresh(const Values& args) {
    const std::shared_ptr<ChildTaskData> list = DailyList(args);
    if (!list) return;
    list->ext.livenessAward = oldData_.ext.livenessAward;
    list->ext.livenessValue = oldData_.ext.livenessValue;
    CommonMsgDispatcher::RemoveEventListener(ExtMessage, {this, &Handel::OnExtRefresh});
}

}

#include "common/tasks/TaskActivity.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/tasks/TaskItems.hpp"

namespace CommonGameModule::Task {
namespace {

constexpr const char* ActivityLaunch = "CommonModule_Activity_Lunch";

}

std::unique_ptr<ItemModule::IFactory<ItemBase>> TaskActivity::CreateFactory(int itemId) const {
    return std::make_unique<TaskFactory>(itemId);
}

void TaskActivity::OnCreate() {
    const ActivityConfigMgr& tables = ActivityConfigMgr::I();
    const Ref<TaskMgr> saved = DataManagerPool::Instance().GetModel<TaskMgr>();
    for (const auto& [id, row] : tables.activityDic) {
        if (!tables.taskActivityDic.Has(id)) continue;
        Own<ChildTaskActivity> list = Make<ChildTaskActivity>();
        if (std::ranges::count(row.parentActivityID, activityId)) {
            ActivityControl::I().AddActivity(id, list);
            childActivitysDic[id] = list; // to be bound after this
        } else if (saved && saved->childTaskDatas.Has(id) && ActivityControl::I().RegisterCustomActivity(id, list)) {
            otherLists_.push_back(list);
            list->Bind(id);
        }
    }
    CommonMsgDispatcher::AddEventListener(ActivityLaunch, {this, &TaskActivity::OnActivityLaunch});
}

void TaskActivity::OnDispose() {
    CommonMsgDispatcher::RemoveEventListener(ActivityLaunch, {this, &TaskActivity::OnActivityLaunch});
}

void TaskActivity::TakeOverData() {
    for (int id : childActivitysDic.Keys()) GetChildActivity<ChildTaskActivity>(id)->TakeOverData();
    for (const Ref<ChildTaskActivity>& list : otherLists_) list->TakeOverData();
}

void TaskActivity::OnActivityLaunch(const Values& args) {
    if (args.empty()) return;
    const int id = args[0].ToInt();
    if (childActivitysDic.Has(id))
        return CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_AddLaunchTaskViewActivity);
    for (const Ref<ChildTaskActivity>& list : otherLists_)
        if (list->activityId == id)
            CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_AddLaunchTaskOhterActivity,
                                             {id, list->taskData});
}

std::vector<Ref<ChildTaskActivity>> TaskActivity::LaunchedTaskViewLists() const {
    std::vector<Ref<ChildTaskActivity>> lists;
    for (const auto& [id, child] : childActivitysDic)
        if (Ref<ChildTaskActivity> list = GetChildActivity<ChildTaskActivity>(id); list->IsLaunched())
            lists.push_back(list);
    std::ranges::stable_sort(lists, {}, [](const auto& list) { return list->taskData->Config()->param; });
    return lists;
}

std::optional<LivenessItemData> TaskActivity::CanGetAccRewardData(int listId) const {
    Ref<ChildTaskActivity> list = ActivityControl::I().FindActivity(listId).As<ChildTaskActivity>();
    if (!list || !list->IsLaunched()) return {};
    for (const LivenessItemData& present : list->taskData->ext.GetLivenessItems())
        if (present.state == 0 && present.livenessValue <= list->taskData->ext.livenessValue) return present;
    return {};
}

}

#include "common/tasks/TaskActivity.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/tasks/TaskItems.hpp"

namespace CommonGameModule::Task {
namespace {

// From the activities here, and from a server's.
constexpr std::string_view LaunchMessages[] = {CommonMessage::ActivityLaunch, ActivityEventType::CommonActivity_Launch};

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
            childActivitysDic[id] = list; // bound after this
        } else if (saved && saved->childTaskDatas.Has(id) && ActivityControl::I().RegisterCustomActivity(id, list)) {
            otherViewActivities[id] = list;
            list->Bind(id);
        }
    }
    for (std::string_view message : LaunchMessages)
        CommonMsgDispatcher::AddEventListener(message, {this, &TaskActivity::OnActivityLaunch});
}

void TaskActivity::OnDispose() {
    for (std::string_view message : LaunchMessages)
        CommonMsgDispatcher::RemoveEventListener(message, {this, &TaskActivity::OnActivityLaunch});
}

void TaskActivity::TakeOverData() {
    for (int id : childActivitysDic.Keys()) GetChildActivity<ChildTaskActivity>(id)->TakeOverData();
    for (const auto& [id, list] : otherViewActivities) list->TakeOverData();
}

void TaskActivity::SaveData() const {
    for (const auto& [id, child] : childActivitysDic) GetChildActivity<ChildTaskActivity>(id)->Save();
    for (const auto& [id, list] : otherViewActivities) list->Save();
}

void TaskActivity::OnActivityLaunch(const Values& args) {
    if (args.empty()) return;
    const int id = args[0].ToInt();
    if (childActivitysDic.Has(id))
        return CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_AddLaunchTaskViewActivity);
    if (Ref<ChildTaskActivity> list = otherViewActivities.Get(id))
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

const std::vector<TaskItemData>* TaskActivity::GetTaskItemDatasByActivityID(int listId) const {
    Ref<ChildTaskActivity> list = GetChildActivity<ChildTaskActivity>(listId);
    return list && list->IsLaunched() ? &list->taskData->tasks : nullptr;
}

std::optional<LivenessItemData> TaskActivity::CanGetAccRewardData(int listId) const {
    Ref<ChildTaskActivity> list = ActivityControl::I().FindActivity(listId).As<ChildTaskActivity>();
    if (!list || !list->IsLaunched()) return {};
    for (const LivenessItemData& present : list->taskData->ext.GetLivenessItems())
        if (present.state == 0 && present.livenessValue <= list->taskData->ext.livenessValue) return present;
    return {};
}

}

#include "common/tasks/TaskMgr.hpp"
#include "common/tasks/TaskActivity.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/GlobalData.hpp"

namespace CommonGameModule::Task {
namespace {

ChildTaskData NewList(int activityId) {
    ChildTaskData list;
    list.activityID = list.ext.activityID = activityId;
    return list;
}

// The tables may have changed since it was saved.
void FitToTables(ChildTaskData& list) {
    std::erase_if(list.tasks, [](const TaskItemData& task) {
        if (!task.Config()) CLog::Warning("A saved task is no longer in the tables", task.id);
        return !task.Config();
    });
    for (TaskItemData& task : list.tasks) {
        task.BuildConditions();
        std::int64_t progress = std::exchange(task.progress, 0);
        if (progress != 0 && !task.conditions.empty()) task.conditions[0].value = progress;
    }
}

}

// The start doesn't wait for the account service: if there is a newer copy there, the login brings it.
void TaskOffStrategy::BeginLoad() { UpdateData(false); }

void TaskOffStrategy::ReadData(const std::string& json) {
    const ActivityConfigMgr& tables = ActivityConfigMgr::I();
    TaskData data = mgr->ReadRecord<TaskData>(json);
    if (data.datas.empty())
        for (const auto& [id, row] : tables.taskActivityDic) data.datas.push_back(NewList(id));
    else
        std::erase_if(data.datas,
                      [&](const ChildTaskData& list) { return !tables.taskGroupsByActivity.Has(list.activityID); });
    for (ChildTaskData& list : data.datas) FitToTables(list);
    for (const auto& [id, groups] : tables.taskGroupsByActivity)
        if (std::ranges::count(data.datas, id, &ChildTaskData::activityID) == 0) data.datas.push_back(NewList(id));
    updateData(data);
}

void TaskOffStrategy::SaveModuleData() {
    if (mgr->childTaskDatas.Empty()) return; // nothing has been loaded yet
    if (Ref<TaskActivity> tasks = ActivityControl::I().FindActivity(activityID).As<TaskActivity>()) tasks->SaveData();
    TaskData data;
    for (const auto& [id, list] : mgr->childTaskDatas) data.datas.push_back(*list);
    for (ChildTaskData& list : data.datas)
        for (TaskItemData& task : list.tasks)
            std::erase_if(task.conditions, [](const Condition& each) { return each.value == 0; });
    mgr->SaveData(ToJson(data));
}

void TaskMgr::OnInit() {
    if (!GlobalData::UseGameCollectionNetVersion) strategy = std::make_unique<TaskOffStrategy>();
}

void TaskMgr::InitStrategy() {
    if (strategy) strategy->InitData({this, &TaskMgr::OnTaskDataUpdated}, activityID());
}

void TaskMgr::OnSave() {
    if (strategy) strategy->SaveModuleData();
}

void TaskMgr::UpdateDataCallBack(const std::string& json) {
    if (strategy) strategy->ReadData(json);
}

void TaskMgr::OnTaskDataUpdated(const TaskData& data) {
    childTaskDatas.Clear();
    for (const ChildTaskData& list : data.datas)
        childTaskDatas[list.activityID] = std::make_shared<ChildTaskData>(list);
    if (Ref<TaskActivity> tasks = strategy->Activity()) tasks->TakeOverData();
}

}

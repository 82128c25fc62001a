#include "common/tasks/ChildTaskActivity.hpp"
#include "common/tasks/TaskItems.hpp"
#include "common/tasks/TaskMgr.hpp"
#include "framework/storage/GlobalData.hpp"

namespace CommonGameModule::Task {
namespace {

std::shared_ptr<ChildTaskData> SavedList(int id) {
    Ref<TaskMgr> saved = DataManagerPool::Instance().GetModel<TaskMgr>();
    return saved ? saved->childTaskDatas.Get(id) : nullptr;
}

}

std::unique_ptr<ItemModule::IFactory<ItemBase>> ChildTaskActivity::CreateFactory(int itemId) const {
    return std::make_unique<TaskItemFactory>(itemId);
}

void ChildTaskActivity::OnCreate() {
    Begin();
    if (IsRunning()) strategy->OnDateTick();
}

void ChildTaskActivity::TakeOverData() {
    Begin();
    if (IsRunning()) strategy->SendList(); // a renewal waits for the next second, when all other data is loaded
}

void ChildTaskActivity::Begin() {
    OnDispose();
    taskData = SavedList(activityId);
    if (!taskData) return;
    if (!GlobalData::UseGameCollectionNetVersion) strategy = Make<ChildTaskOffNetStrategy>();
    if (strategy) strategy->InitStrategy(this, taskData);
}

void ChildTaskActivity::OnDispose() {
    if (IsRunning()) strategy->Release();
    taskData = nullptr;
}

void ChildTaskActivity::Save() {
    if (IsRunning()) strategy->Save();
}

void ChildTaskActivity::OnDataReset() {
    if (IsRunning()) strategy->OnDataReset();
}

void ChildTaskActivity::OnDataRefresh() {
    if (IsRunning()) strategy->OnDataRefresh();
}

void ChildTaskActivity::TaskComplete(std::int64_t uid) {
    if (IsRunning()) strategy->TaskComplete(uid);
}
void ChildTaskActivity::GetLivenessReward(int id) {
    if (IsRunning()) strategy->GetLivenessReward(id);
}
void ChildTaskActivity::FreeRefreshAll() {
    if (IsRunning()) strategy->FreeRefreshAll();
}
void ChildTaskActivity::ExtraRefreshAll() {
    if (IsRunning()) strategy->ExtraRefreshAll();
}
void ChildTaskActivity::ExtraRefreshAllAD() {
    if (IsRunning()) strategy->ExtraRefreshAllAD();
}
void ChildTaskActivity::FreeRefreshTask(std::int64_t uid) {
    if (IsRunning()) strategy->FreeRefreshTask(uid);
}
void ChildTaskActivity::ExtraRefreshTask(std::int64_t uid) {
    if (IsRunning()) strategy->ExtraRefreshTask(uid);
}
void ChildTaskActivity::ExtraRefreshSingleAD(std::int64_t uid) {
    if (IsRunning()) strategy->ExtraRefreshSingleAD(uid);
}

}

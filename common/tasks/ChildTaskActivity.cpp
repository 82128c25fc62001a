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
    if (strategy_) strategy_->OnDateTick();
}

void ChildTaskActivity::TakeOverData() {
    Begin();
    if (strategy_) strategy_->SendList(); // a renewal waits for the next second, when all other data is there, too
}

void ChildTaskActivity::Begin() {
    OnDispose();
    taskData = SavedList(activityId);
    if (!taskData || GlobalData::UseGameCollectionNetVersion) return;
    strategy_ = Make<ChildTaskOffNetStrategy>();
    strategy_->InitStrategy(this, taskData);
}

void ChildTaskActivity::OnDispose() {
    if (strategy_) std::exchange(strategy_, {})->Release();
}

void ChildTaskActivity::OnDataRefresh() {
    if (strategy_) strategy_->OnDataRefresh();
}

void ChildTaskActivity::TaskComplete(std::int64_t uid) {
    if (strategy_) strategy_->TaskComplete(uid);
}
void ChildTaskActivity::GetLivenessReward(int id) {
    if (strategy_) strategy_->GetLivenessReward(id);
}
void ChildTaskActivity::FreeRefreshAll() {
    if (strategy_) strategy_->FreeRefreshAll();
}
void ChildTaskActivity::ExtraRefreshAll() {
    if (strategy_) strategy_->ExtraRefreshAll();
}
void ChildTaskActivity::ExtraRefreshAllAD() {
    if (strategy_) strategy_->ExtraRefreshAllAD();
}
void ChildTaskActivity::FreeRefreshTask(std::int64_t uid) {
    if (strategy_) strategy_->FreeRefreshTask(uid);
}
void ChildTaskActivity::ExtraRefreshTask(std::int64_t uid) {
    if (strategy_) strategy_->ExtraRefreshTask(uid);
}
void ChildTaskActivity::ExtraRefreshSingleAD(std::int64_t uid) {
    if (strategy_) strategy_->ExtraRefreshSingleAD(uid);
}

}

#include "common/tasks/TaskItems.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/tasks/TaskData.hpp"

namespace CommonGameModule::Task {

void TaskLivenessPoint::AddItemOnlyModel(std::int64_t amount) {
    ItemBase::AddItemOnlyModel(amount);
    CommonMsgDispatcher::SendMessage(std::string(GlobalEventType::CommonGameModule_Task_LivenessPointAdd) +
                                         std::to_string(ItemConfig->paramInt),
                                     {static_cast<int>(amount)});
}

void TaskIapRefreshItem::AddItem(std::int64_t amount) {
    ItemBase::AddItem(amount);
    Use(amount);
}

Own<ItemBase> TaskFactory::Produce() {
    if (!ItemConfig || ItemConfig->type1 != 2 || ItemConfig->type2 != 3) return {};
    return Make<TaskLivenessPoint>(ItemConfig->id);
}

Own<ItemBase> TaskItemFactory::Produce() {
    if (!ItemConfig || ItemConfig->type1 != 10 || ItemConfig->type2 != 4) return {};
    return Make<TaskIapRefreshItem>(ItemConfig->id);
}

}

#include "common/tasks/achievements/AchievementItems.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/tasks/achievements/AchievementData.hpp"

namespace CommonGameModule::Achievement {

void AchievementPoint::AddItem(std::int64_t amount) {
    ItemBase::AddItem(amount);
    CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_Achievement_PointAdd, {static_cast<int>(amount)});
}

Own<ItemBase> AchievementFactory::Produce() {
    if (!ItemConfig || ItemConfig->type1 != 2 || ItemConfig->type2 != 2) return {};
    return Make<AchievementPoint>(ItemConfig->id);
}

}

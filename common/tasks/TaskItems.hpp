#pragma once
#include "common/activities/ActivityItems.hpp"

namespace CommonGameModule::Task {
using namespace Activity;

// Points for the list of tasks that the item's row names (paramInt).
class TaskLivenessPoint : public ActivityVirtualItemBase {
public:
    using ActivityVirtualItemBase::ActivityVirtualItemBase;
    void AddItemOnlyModel(std::int64_t amount) override;
};

// A purchased renewal, used as soon as the player gets it.
class TaskIapRefreshItem : public ActivitySpecialItemBase {
public:
    using ActivitySpecialItemBase::ActivitySpecialItemBase;
    void AddItem(std::int64_t amount) override;
};

class TaskFactory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
    Own<ItemBase> Produce() override;
};
class TaskItemFactory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
    Own<ItemBase> Produce() override;
};

}

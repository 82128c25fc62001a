#pragma once
#include "common/activities/ActivityItems.hpp"

namespace CommonGameModule::Achievement {
using namespace Activity;

class AchievementPoint : public ActivityVirtualItemBase {
public:
    using ActivityVirtualItemBase::ActivityVirtualItemBase;
    void AddItem(std::int64_t amount) override;
};

class AchievementFactory : public ActivityFactoryBase {
public:
    using ActivityFactoryBase::ActivityFactoryBase;
    Own<ItemBase> Produce() override;
};

}

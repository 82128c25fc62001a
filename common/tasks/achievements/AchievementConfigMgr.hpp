#pragma once
#include "common/activities/ActivityConfigMgr.hpp"

namespace CommonGameModule::Achievement {
using namespace Activity;

// Reads the tables of the achievements into Activity::ActivityConfigMgr. Levels of one type that count the same thing
// form a chain, ordered by priority.
class AchievementConfigMgr : public ActivityConfigCustomMgr {
public:
    void OnInit(Action done) override;
    void OnDispose() override;
};

}

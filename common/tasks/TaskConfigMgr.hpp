#pragma once
#include "common/activities/ActivityConfigMgr.hpp"

namespace CommonGameModule::Task {
using namespace Activity;

// Reads the tables of the tasks into Activity::ActivityConfigMgr.
class TaskConfigMgr : public ActivityConfigCustomMgr {
public:
    void OnInit(Action done) override;
    void OnDispose() override;
};

}

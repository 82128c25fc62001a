#include "common/activities/ActivityConfigMgr.hpp"

namespace CommonGameModule::Activity {

ActivityStep PubActivityConfig::Step(ActivityState into) const {
    switch (into) {
    case ActivityState::Notice: return {noticeType, noticeParams};
    case ActivityState::Launch: return {launchType, launchParams};
    case ActivityState::Over: return {overType, overParams};
    default: return {closeType, closeParams};
    }
}

const std::string& PubActivityConfig::GetParentReportStr() const {
    if (parentName_.empty())
        for (int parentId : parentActivityID)
            if (const PubActivityConfig* parent = ActivityConfigMgr::I().GetActivityConfig(parentId))
                parentName_ += parent->activityName.Value() + (parentId == parentActivityID.back() ? "" : "_");
    return parentName_;
}

}

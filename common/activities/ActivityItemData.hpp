#pragma once
#include "common/activities/ActivityRows.hpp"
#include <map>

namespace CommonGameModule::Activity {

// One parsed entry of a step.
struct Condition {
    int key = 0;            // the argument for GameStatisticsExpansion::GameValue
    std::int64_t value = 0; // the minimum
};

// The saved record of an activity.
struct ActivityItemData {
    int id = 0;
    ActivityState state = ActivityState::Close;
    bool noticePop = false, launchPop = false; // no longer has to be shown
    std::string uniqueId;
    std::int64_t LaunchTimeStamp = 0, WarmTimeStamp = 0; // start of that state, see TimeHelper; 0 if not in it

    // Null, with a line in the log, if the activity is no longer in the tables.
    const PubActivityConfig* Config() const;
    // Parsed on first use. An entry without a parameter has no condition.
    const std::vector<Condition>& Conditions(ActivityState into) const;
    // Whether all conditions for this state are met. That is always so if the step has no entries, which
    // ActivityConfigMgr prevents for the end and closing.
    bool Holds(ActivityState into) const;

private:
    mutable std::map<ActivityState, std::vector<Condition>> conditions_;
};
BOOST_DESCRIBE_STRUCT(ActivityItemData, (), (id, state, noticePop, launchPop, uniqueId, LaunchTimeStamp, WarmTimeStamp))

struct ActivityData {
    std::int64_t firstLoginDay = 0, offLineTime = 0; // in seconds
    std::int64_t lastRefreshTimeStamp = 0;
    std::vector<ActivityItemData> datas;
};
BOOST_DESCRIBE_STRUCT(ActivityData, (), (firstLoginDay, offLineTime, lastRefreshTimeStamp, datas))

}

#pragma once
#include "common/activities/ActivityRows.hpp"
#include <map>

namespace CommonGameModule::Activity {

// The parsed form of one entry of a step.
struct Condition {
    int key = 0;            // what the statistic is asked with
    std::int64_t value = 0; // the least
};

// The saved record of an activity.
struct ActivityItemData {
    int id = 0;
    ActivityState state = ActivityState::Close;
    bool noticePop = false, launchPop = false; // need not be shown any more
    std::string uniqueId;
    std::int64_t LaunchTimeStamp = 0, WarmTimeStamp = 0; // since when, see TimeHelper; 0 when it is not in that state

    // None, with a line in the log, for an activity that the tables no longer know.
    const PubActivityConfig* Config() const;
    // Parsed at the first use; an entry without parameter has none.
    const std::vector<Condition>& Conditions(ActivityState into) const;
    // Whether everything is reached that this state waits for. A step without entries is.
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

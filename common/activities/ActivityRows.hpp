#pragma once
#include "common/activities/ActivityID.hpp"
#include "framework/ui/Lang.hpp"

namespace CommonGameModule::Activity {

// What an activity needs to enter a state: statistics (StatisticsEvent) and, at the same positions, their minimum
// values: "20" or, for a single item, "7_20". For StatisticsEvent::Date the value is a time, "20240131235959"; one
// that can't be read counts as past. Without conditions, notice and launch (the beginning) come at once, but the end
// and closing never.
struct ActivityStep {
    const std::vector<int>& types;
    const std::vector<std::string>& params;
};

struct PubActivityConfig {
    int id = 0;
    std::string module;
    std::string uniqueId; // a new one makes it start over for everybody
    std::vector<int> parentActivityID;
    Lang activityName;
    int open = 0;   // 1: it can run
    int areaID = 0; // buttons of one area of the home screen are sorted together
    int btnPriority = 0, popPriority = 0;
    int noticeAutoPop = 0; // 1: the notice opens by itself
    int launchPopType = 0; // the moment at which its screen may open by itself
    std::vector<int> noticeType, launchType, overType, closeType;
    std::vector<std::string> noticeParams, launchParams, overParams, closeParams;
    Lang noticeDes; // filled in with the notice's parameters; a date becomes the time until the launch

    int UniqueID() const { return id; }
    ActivityStep Step(ActivityState into) const;
    // The parents' names, joined by "_". Cached on the first call.
    const std::string& GetParentReportStr() const;

private:
    mutable std::string parentName_;
};
BOOST_DESCRIBE_STRUCT(PubActivityConfig, (),
                      (id, module, uniqueId, parentActivityID, activityName, open, areaID, btnPriority, popPriority,
                       noticeAutoPop, launchPopType, noticeType, noticeParams, noticeDes, launchType, launchParams,
                       overType, overParams, closeType, closeParams))

// The table has only one row.
struct PubActivitySettingConfig {
    std::string dailyTaskResetDate;
    int dailyTaskCountLimit = 0, slotOrignalNumber = 0, mailDuration = 0;
    int RandomStoreRefreshCondition = 0;
    std::string RandomStoreRefreshConditionValue;
    int RandomStoreRefreshTimeLimit = 0;
    std::vector<int> RandomStoreAutoRefreshType;
    int randomStoreShowNumber = 0, randomStorePutBack = 0;

    int UniqueID() const { return slotOrignalNumber; }
};
BOOST_DESCRIBE_STRUCT(PubActivitySettingConfig, (),
                      (dailyTaskResetDate, dailyTaskCountLimit, slotOrignalNumber, mailDuration,
                       RandomStoreRefreshCondition, RandomStoreRefreshConditionValue, RandomStoreRefreshTimeLimit,
                       RandomStoreAutoRefreshType, randomStoreShowNumber, randomStorePutBack))

struct PubStoreConfig {
    int id = 0;
    std::vector<int> groupID;
    std::string icon;
    Lang name;
    int type = 0, param = 0, refreshPeriod = 0;
    std::vector<int> refreshParams;
    int capacity = 0, freeRefreshTimes = 0, extraRefreshTimes = 0, extraCondition = 0;
    std::string extraParams;

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(PubStoreConfig, (),
                      (id, groupID, icon, name, type, param, refreshPeriod, refreshParams, capacity, freeRefreshTimes,
                       extraRefreshTimes, extraCondition, extraParams))

}

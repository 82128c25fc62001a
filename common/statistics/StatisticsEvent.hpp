#pragma once

namespace GameFramework {

// The statistics that all games keep. A game's own ids come from its tables. "By item" means: pass the item to
// GameValue, as only the counts by item are kept.
struct StatisticsEvent {
    static constexpr int None = 0;
    static constexpr int Date = 10000;             // now, see TimeHelper::ToDateTime
    static constexpr int AddUpInsertTimes = 10001; // adverts between levels
    static constexpr int AddUpADTimes = 10002;     // videos
    static constexpr int AddUpRecharge = 10003;
    static constexpr int TodayInsert = 10004;
    static constexpr int TodayAD = 10005;
    static constexpr int TodayRecharge = 10006;
    static constexpr int ItemsConsume = 10007; // by item
    static constexpr int ItemsGet = 10008;     // by item
    static constexpr int TodayItemsConsume = 10009;
    static constexpr int TodayItemsGet = 10010;
    static constexpr int Lv = 10011;
    static constexpr int LvUpgrade = 10012;
    static constexpr int Chapter = 10015;
    static constexpr int TodayArrChapter = 10016;
    static constexpr int StoreBuyTimes = 10017;      // by store
    static constexpr int BuyShopTimes = 10018;       // by product
    static constexpr int ShopRefreshADTimes = 10019; // by product
    static constexpr int HourInDaily = 10500;        // 0 to 23
    static constexpr int DayInWeekly = 10501;        // 0 is Sunday
    static constexpr int DayInMonthly = 10502;       // starts at 1
    static constexpr int LaterWarmUpMinute = 10600;  // by activity
    static constexpr int BeforeUnlockMinute = 10700; // by activity
    static constexpr int AddUpOnlineTime = 10800;
    static constexpr int TodayOnlineTime = 10801;
    static constexpr int LaunchLoginDays = 10900; // whole days from the first start to today's refresh
    static constexpr int AddUpLoginDays = 10901;
    static constexpr int LoginTimes = 10902;
    static constexpr int ActivityLaunchTimes = 20000; // by activity
    static constexpr int ActivityLaunchArrDays = 20001;
    static constexpr int PassPortLv = 20100;
    static constexpr int PassPortGetReward = 20101;
    static constexpr int BoxOpenTimes = 20300;
    static constexpr int DonateItem = 30001;
    static constexpr int FBComplete = 30002;
};

}

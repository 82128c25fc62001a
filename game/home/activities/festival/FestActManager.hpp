#pragma once
#include "framework/core/TimeExtend.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

enum class ActivityStatus {
    PreActivity = 1,
    Notice, // announced, and the player is not far enough
    Locked, // announced, and it will open for this player
    OnActivity,
    OffActivity,
    UnConnected // it runs, but nobody knows the time
};
BOOST_DESCRIBE_ENUM(ActivityStatus, PreActivity, Notice, Locked, OnActivity, OffActivity, UnConnected)

// Times are those of TimeHelper, in milliseconds.
struct SummerData {
    bool isShowPanel = true; // the screen has not yet opened by itself
    std::int64_t nextGetAwardTime = 0;
    int rewardId = 1;        // the next day to sign in, from 1 on
    int limetSkinStatus = 0; // a bit for each special level that is won
    ActivityStatus status = ActivityStatus::PreActivity;
    std::int64_t openActTime = -1; // tells the festival that the record belongs to
};
BOOST_DESCRIBE_STRUCT(SummerData, (), (isShowPanel, nextGetAwardTime, rewardId, limetSkinStatus, status, openActTime))

// What the player has got in the festival.
class FestActManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};
    static constexpr std::int64_t DayTime = TimeExtend::Day;

    SummerData data;
    int SignRewardCount = 0, LimitSkinCount = 0;

    void OnInit() override;
    void OnSave() override { SaveLocalData(ToJson(data)); }
    void UpdateDataCallBack(const std::string& json) override { data = ReadRecord<SummerData>(json); }

    // A record from outside this time belongs to another festival and starts over.
    void CheckActivityPeriod(std::int64_t from, std::int64_t to);
    // In this festival or in an earlier one.
    bool IsSkinWon(int index) const;
    void SetCompleteSpecialLevel1() { data.limetSkinStatus |= 1; }
    void SetCompleteSpecialLevel2() { data.limetSkinStatus |= 2; }

    // A clock that was set back makes nobody wait longer than until midnight.
    void LimitWait(std::int64_t now);
    bool CanGetTodayReward() const;
    bool HasRewardTomorrow() const;
    // Gives the goods; the next ones can be had from midnight on.
    void GetTodayReward(int itemId, int count);
};

}

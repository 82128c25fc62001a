#pragma once
#include "framework/core/TimeExtend.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

enum class ActivityStatus {
    PreActivity = 1,
    Notice, // announced, but the player's level is too low
    Locked, // announced, and will open for this player
    OnActivity,
    OffActivity,
    UnConnected // running, but the current time is unknown
};
BOOST_DESCRIBE_ENUM(ActivityStatus, PreActivity, Notice, Locked, OnActivity, OffActivity, UnConnected)

// Times are in milliseconds, as in TimeHelper.
struct SummerData {
    bool isShowPanel = true; // the screen hasn't opened by itself yet
    std::int64_t nextGetAwardTime = 0;
    int rewardId = 1;        // the next day to claim, counted from 1
    int limetSkinStatus = 0; // a bit for each special level won
    ActivityStatus status = ActivityStatus::PreActivity;
    std::int64_t openActTime = -1; // identifies the festival that this record belongs to
};
BOOST_DESCRIBE_STRUCT(SummerData, (), (isShowPanel, nextGetAwardTime, rewardId, limetSkinStatus, status, openActTime))

// Stores the player's progress in the festival.
class FestActManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};
    static constexpr std::int64_t DayTime = TimeExtend::Day;

    SummerData data;
    int SignRewardCount = 0, LimitSkinCount = 0;

    void OnInit() override;
    void OnSave() override { SaveLocalData(ToJson(data)); }
    void UpdateDataCallBack(const std::string& json) override { data = ReadRecord<SummerData>(json); }

    // A record from outside this period belongs to another festival and starts over.
    void CheckActivityPeriod(std::int64_t from, std::int64_t to);
    // Whether the skin was won, in this festival or an earlier one.
    bool IsSkinWon(int index) const;
    void SetCompleteSpecialLevel1() { data.limetSkinStatus |= 1; }
    void SetCompleteSpecialLevel2() { data.limetSkinStatus |= 2; }

    // Ensures that nobody has to wait past midnight if the clock is set back.
    void LimitWait(std::int64_t now);
    bool CanGetTodayReward() const;
    bool HasRewardTomorrow() const;
    // Gives today's reward. The next one is available from midnight.
    void GetTodayReward(int itemId, int count);
};

}

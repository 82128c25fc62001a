#pragma once
#include "framework/core/IControl.hpp"
#include "game/battle/screens/ISpecialLevelAwardHandle.hpp"
#include "game/home/activities/festival/FestActManager.hpp"

namespace Proj_vekt {

struct SummerRewardConfig;

// The festival: a gift each day, and two levels with a skin to win in each. Its dates are in the table of activities
// (103002), and it opens to players beyond a certain level.
class FestivalActivityControl : public ControlBase<FestivalActivityControl>, public ISpecialLevelAwardHandle {
public:
    // Call this after startup and after each login.
    void OnLateInit();
    ActivityStatus Status() const;
    Ref<FestActManager> Manager() const;
    static const SummerRewardConfig& Rewards(int row);

    std::string ActivityName;
    std::int64_t startTimeStamp = 0, endTimeStamp = 0, noticeTime = 0;
    int UnlockLevel = 0; // the player's level must be higher

    // The time until the festival starts or ends.
    void RefreshRemainingTime();
    int DayTime = 0, HourTime = 0, MinTime = 0, SecTime = 0;

    // Opens the screen, once per festival. Returns false if there is no reason to.
    bool CheckShowStartPanel();

    // The skins that can be won; -1 and empty names for other goods.
    int GetAwardId(GoodsType type) const;
    AwardImg GetAwardImg(GoodsType type) const;
    // Returns the level to play for this skin. Also tells the victory screen what to show, and gives the skin after a
    // victory.
    int SelectSpecialLevel(int index);

    AwardImg GetAwardImg() override;
    std::optional<int> GetAwardCount() override { return std::nullopt; }
    GoodsType GetCurSkinType() override;

    // For developers. GM_SetActivityTimes takes today's times as "notice;start;end", each as "hhmmss".
    void GM_DailySign(const std::string& text);
    void GM_SetActivityTimes(const std::string& text);
    void GM_ResetData(const std::string& text);

    void OnInit() override;

private:
    void RefreshStatus();
    ActivityStatus StatusNow();
    void ListenDate(bool on);
    void OnDateTick(const Values& args);
    void OnGamePlayState(const Values& args);
    void OnWarWin(const Values& args);

    bool isOff_ = false; // the table has no festival
};

}

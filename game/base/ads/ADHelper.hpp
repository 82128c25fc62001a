#pragma once
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

enum class GuideStage;

enum class ADInterstType { PlayAgain, LeveOver };
enum class ReportLevelEnum { Start, Running, Finish, Fail, Jump, Foreground, Background };

// Decides by level when to show a banner, an interstitial or a request for a rating, and reports the game's events to
// the analytics. Nothing here is saved.
class ADHelper : public Object {
public:
    using Text = const std::string&;

    // The first call after OnDispose creates a new instance.
    static ADHelper& Instance();
    void OnDispose();

    // The player has just watched a video, so no interstitial should follow.
    bool isSeeToolVideo = false, isSeeOverUIVideo = false;
    void InitInsertAdData() { isSeeToolVideo = false; }
    void InitInsertAdData2() { isSeeOverUIVideo = false; }
    // The player's level when the game started.
    int firstLevel = 0;

    void ShowBanner(int level, bool show);
    // Returns true if an interstitial was requested.
    bool ShowADInterst(int level, ADInterstType type);
    // Whether players are asked for a rating when they reach this level.
    bool IsEvaluateLevel(int level) const;
    void ShowEvaluate(int level);
    // Whether the rating dialog is open. It covers everything, but isn't one of UIModule's screens.
    bool IsRating() const { return isRating_; }
    static void ShowToast(Text text);

    void InitReport() {}
    void ReportLevelState(ReportLevelEnum state, int level);
    void ReportEnterMode(bool inLevel);
    void ReportGameTime(int seconds);
    void ReportGameRevive();
    void ReportGameRunOrPause(bool running, int level) {}
    void ReportGuideState(GuideStage stage, bool isStart, bool isPopup);

    void ReportCommanderUnlock(int commanderLevel, Text commanderId);
    void ReportCommanderUse(int commanderLevel, Text commanderId);
    void ReportCommanderLevelup(int commanderLevel, Text commanderId);
    // "normal", "attack" or "defense".
    void ReportUpgrade(Text upgradeKind, int newLevel);

    // Type 1 is gold and diamonds, type 3 everything else. `count` is how much the player has now.
    void ReportToolGet(int itemId, int itemType, int number, int count, Text source);
    void ReportToolCost(int itemId, int itemType, int number, int count);
    void ReportToolUse(int itemId, int itemType);
    void ReportItemUse(int itemId, int itemType) { ReportToolUse(itemId, itemType); }

    using ActivityReport = void (ADHelper::*)(Text name, Text param1, Text param2, Text param3);
    void Report_activity_start(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_enter(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_warmup(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_unlock(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_success(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_reward(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_reset(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_activity_complete(Text name, Text param1 = {}, Text param2 = {}, Text param3 = {});
    void Report_questionnaire_success(Text name, int stepOld, int stepNew);

private:
    ADHelper();

    int interstitialLevel_ = 0, bannerLevel_ = 0, evaluateLevel_ = 0;
    bool interstOnLevelOver_ = false, interstOnPlayAgain_ = false;
    // In seconds, from TimeModule::GetNowTimeInt.
    int levelStartTime_ = 0, nextProgressTime_ = 0;
    bool levelReportOpen_ = false;
    bool isRating_ = false;
};

}

#pragma once
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

enum class GuideStage;

enum class ADInterstType { PlayAgain, LeveOver };
enum class ReportLevelEnum { Start, Running, Finish, Fail, Jump, Foreground, Background };

// Decides by level when a banner, an interstitial or the request for a rating may come, and reports the game's events
// to the analytics. Nothing of it is saved.
class ADHelper : public Object {
public:
    using Text = const std::string&;

    // The first use after OnDispose starts over.
    static ADHelper& Instance();
    void OnDispose();

    // The player has just watched a video: no interstitial on top.
    bool isSeeToolVideo = false, isSeeOverUIVideo = false;
    void InitInsertAdData() { isSeeToolVideo = false; }
    void InitInsertAdData2() { isSeeOverUIVideo = false; }
    // The level with which the player began after the menu.
    int firstLevel = 0;

    void ShowBanner(int level, bool show);
    // True when one was asked for.
    bool ShowADInterst(int level, ADInterstType type);
    // Whether players who reach it are asked to rate the game.
    bool IsEvaluateLevel(int level) const;
    void ShowEvaluate(int level);
    // While the player is asked. The question lies over everything and is no screen of the UIModule.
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

    // Type 1: gold and diamonds, 3: all else. The count is what the player has now.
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
    // Seconds of TimeModule::GetNowTimeInt.
    int levelStartTime_ = 0, nextProgressTime_ = 0;
    bool levelReportOpen_ = false;
    bool isRating_ = false;
};

}

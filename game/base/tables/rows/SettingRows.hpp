#pragma once
#include "framework/storage/ListArray.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Tables with a single row.

// Feature switches. The online service can change most of them.
struct FuncSettingConfig {
    bool useNewUIMask = false;
    int SummerSetting = 0; // 0: no festival
    int dontShowInsertAfterSeeToolVideo = 0, dontShowInsertIfSeeOverVideo = 0;
    int ShowInsertADPerXLevel = 1; // below 1: no adverts between levels
    int HaveUpgradeFunction = 0;
    // Unused.
    int BossLevel = 0, HeroPreUnlockLevel = 0, ValentineSetting = 0, RaceActivity = 0;
    bool HeroSetting = false, useNewMask = false, SigninBChannel = false;
    int UniqueID() const { return BossLevel; }
};
BOOST_DESCRIBE_STRUCT(FuncSettingConfig, (),
                      (BossLevel, HeroSetting, HeroPreUnlockLevel, useNewUIMask, useNewMask, ValentineSetting,
                       SummerSetting, RaceActivity, SigninBChannel, dontShowInsertAfterSeeToolVideo,
                       dontShowInsertIfSeeOverVideo, ShowInsertADPerXLevel, HaveUpgradeFunction))

// Adverts (by level) and the race.
struct SettingConfig {
    int showInterst_finishLevel = 0, showInterst_nofinishLevel = 0; // 1: allowed
    int levelNo_showEvaluate = 0, levelNo_showInterst = 0, levelNo_showBanner = 0;
    std::string raceActReward, raceActAiSpeed, raceActTargetLVRange; // separated by ","
    int dailyChallengeLevel = 0;
    int UniqueID() const { return showInterst_finishLevel; }
};
BOOST_DESCRIBE_STRUCT(SettingConfig, (),
                      (showInterst_finishLevel, showInterst_nofinishLevel, levelNo_showEvaluate, levelNo_showInterst,
                       levelNo_showBanner, raceActReward, raceActAiSpeed, raceActTargetLVRange, dailyChallengeLevel))

// The ids of the counters for the player's actions.
struct MineStatisticsEventConfig {
    int BuySkin = 0, BuyScene = 0, DailyCommUpgrade = 0, DailyRaceGetLv = 0, DailyCompleteLv = 0, DailyWatchAds = 0,
        DailyUseProp = 0, MegicFinishOnce = 0;
    int DailyArenaWin = 0, ArenaCombatCount = 0, RaceGetLv = 0, UseProp = 0, MoveToXLevel = 0, HaveSkinNum = 0,
        HaveSceneNum = 0;
    int MorluLevelID = 0, MorluUnlocakSoldier1 = 0, MorluUnlocakSoldier2 = 0, UpTower = 0, CommanderUpgrade = 0,
        ArenaWin = 0, ArenaRank = 0;
    // Unused.
    int UseSkill1 = 0, UseSkill2 = 0, UseSkill3 = 0, UseSkill4 = 0, UseSkill5 = 0, UseSkill6 = 0;
    int UniqueID() const { return BuySkin; }
};
BOOST_DESCRIBE_STRUCT(MineStatisticsEventConfig, (),
                      (BuySkin, BuyScene, DailyCommUpgrade, DailyRaceGetLv, DailyCompleteLv, DailyWatchAds,
                       DailyUseProp, MegicFinishOnce, DailyArenaWin, ArenaCombatCount, RaceGetLv, UseProp, MoveToXLevel,
                       HaveSkinNum, HaveSceneNum, UseSkill1, UseSkill2, UseSkill3, UseSkill4, UseSkill5, UseSkill6,
                       MorluLevelID, MorluUnlocakSoldier1, MorluUnlocakSoldier2, UpTower, CommanderUpgrade, ArenaWin,
                       ArenaRank))

// The leaderboard. Times are in milliseconds, scales in tenths. rankSliderT is the whole climb after a victory.
struct NewRankSettingConfig {
    int intPlayerRank = 0;
    int HM_UpPlayerNum = 0, HM_LowPlayerNum = 0;  // shown above and below the player
    std::vector<int> HM_RankGapRag, GM_RankGapRe; // from, to
    int moveDownOneT = 0, playerItemScaleT = 0, playerItemscaleV = 0, rankSliderT = 0;
    int playerItemLargeScaleT = 0, playerItemSmallScaleT = 0, playerItemLargeScaleN = 0;
    int HM_RankShowNum = 0, playerItemRankChangeT = 0; // unused
    int UniqueID() const { return intPlayerRank; }
};
BOOST_DESCRIBE_STRUCT(NewRankSettingConfig, (),
                      (intPlayerRank, HM_RankShowNum, HM_UpPlayerNum, HM_LowPlayerNum, HM_RankGapRag, GM_RankGapRe,
                       moveDownOneT, playerItemScaleT, playerItemscaleV, playerItemRankChangeT, rankSliderT,
                       playerItemLargeScaleT, playerItemSmallScaleT, playerItemLargeScaleN))

// When the questionnaire is offered; 0 means no condition. LifeCycleDays counts calendar days from the player's first
// day. The online service can change everything here.
struct QuestionnaireOnlineConfig {
    int PassLevel = 0, LifeCycleDays = 0, GoldBalanceAbove = 0, TowerTotalLevel = 0, CommanderTotalLevel = 0;
    std::string QuestionOpenHour;
    int RewardNum = 0;
    int AchieveAchievements = 0; // unused
    int UniqueID() const { return PassLevel; }
};
BOOST_DESCRIBE_STRUCT(QuestionnaireOnlineConfig, (),
                      (PassLevel, AchieveAchievements, LifeCycleDays, GoldBalanceAbove, TowerTotalLevel,
                       CommanderTotalLevel, QuestionOpenHour, RewardNum))

struct ArenaConfig {
    int unlockLevel = 0, seasonDurationDay = 0;
    int refreshTime = 0;                    // hour of the day
    std::vector<int> aiCupRange;            // per day: maximum, minimum
    std::vector<ListArrayInt> combatReward; // each: goods id, minimum, maximum
    int playinitCup = 0, aiBaseNum = 0, initialCupLowerLimit = 0;
    std::vector<int> motivatVideoReward;
    int daymotivatCount = 0;
    int inheritanceRatio = 0, aiheritanceRation = 0, initialCupUpperLimit = 0; // unused
    int UniqueID() const { return unlockLevel; }
};
BOOST_DESCRIBE_STRUCT(ArenaConfig, (),
                      (unlockLevel, seasonDurationDay, refreshTime, inheritanceRatio, aiheritanceRation, aiCupRange,
                       combatReward, playinitCup, aiBaseNum, initialCupUpperLimit, initialCupLowerLimit,
                       motivatVideoReward, daymotivatCount))

}

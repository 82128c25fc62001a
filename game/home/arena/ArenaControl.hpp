#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/home/arena/ArenaManager.hpp"

namespace Proj_vekt {

struct ArenaCupRangeConfig;
struct ArenaDailyRewardConfig;
struct ArenaSeasonRewardConfig;

struct SeasonAwardInfo {
    bool claim = false; // the reward can be claimed
    int rank = 0, cup = 0;
    std::string time;
    const ArenaSeasonRewardConfig* config = nullptr; // null: no reward for this rank
};

// The outcome of a duel. The player already has the rewards.
struct DuelResult {
    int cups = 0;                            // won, or lost if negative
    bool isDoubled = false;                  // by a video: twice the cups, and bonus gold
    int playerClimbed = 0, enemyClimbed = 0; // places gained on the ladder
    struct Spoil {
        int goodsId = 0, count = 0;
        int bonus = 0; // included in the count
    };
    std::vector<Spoil> spoils;
};

// The arena, which needs no server: the player's place on a ladder of made-up players, the seasons and the rewards.
//
//     ArenaControl::I().StartDuel();    // PVPController runs the duel, then shows PvpSettleUI
class ArenaControl : public ControlBase<ArenaControl> {
public:
    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;
    // Call this after each login. Builds the ladder over the next few frames.
    void LateInit();

    bool Lock() const;
    int Seasons() const { return manager_->arenaData.seasons; }
    const ArenaRow& PlayerData() const { return manager_->playData; }
    Ref<ArenaManager> ArenaMgr() const { return manager_; }
    std::int64_t RankWithTask() const { return 1000 - manager_->arenaData.rank; }
    // Ranks start at 1. Returns an empty row while the ladder is being built, and beyond its end.
    ArenaRow GetRankPlayer(int rank) const;

    // Seconds until the season ends. RefreshTime updates it once a second.
    int SeasonEndTime = 0;
    void RefreshTime(float seconds);

    // Starts a duel against GetPkEnemy, on a new map.
    void StartDuel();
    void EndDuel(bool isVictory);
    const DuelResult& LastDuel() const { return lastDuel_; }
    ArenaRow GetPkEnemy() const;
    // The grade of the computer opponent.
    int GetCombatAi() const;
    // Returns the duel's map. Passing 1 draws a new one first.
    int GetCombatMap(int refresh = 0);
    // Returns the cups won, or lost if negative, before the lower limit is applied.
    int SetCupChange(ArenaPlayerData& row, bool win);
    // Call this after the row's cups have changed.
    void RefreshRank(const ArenaRow& row);
    void RefreshRank();
    // The video that adds a bonus to the next victory.
    bool ShowMotivatable() const { return manager_->ShowMotivationable(); }
    int MotivationalVideoCount() const { return manager_->arenaData.mCount; }
    bool ShowMotivationalVideo() const { return manager_->ShowMotivationalVideo(); }
    void SetShowMotivationalVideo(bool watched) { manager_->SetShowMotivationalVideo(watched); }

    // Rewards
    int YesterdayRank() const { return manager_->arenaData.yesterdaysRanking; }
    bool DailyRewardRedDot() const { return YesterdayRank() > 0; }
    bool SeasonRewardRedDot() const;
    const ArenaDailyRewardConfig* GetDailyRewardConfig() const;
    const ArenaSeasonRewardConfig* GetSeasonRewardConfig(int rank) const;
    void GetDailyReward();
    // Without a reward row, the season is only marked as claimed.
    void GetSeasonReward(int season, const ArenaSeasonRewardConfig* config);
    int GetJoinSeasonCount() const { return static_cast<int>(manager_->Seasons().Count()); }
    std::vector<int> GetSeasonIds() const { return manager_->Seasons().Keys(); }
    SeasonAwardInfo GetSeasonAwardInfo(int season) const;

    // Both return true once: after a season ends, and after a new day begins.
    bool TakeShowTip();
    bool TakeRunningTimeNextDay() { return std::exchange(manager_->IsRunningTimeNextDay, false); }

    // For the developers' menu.
    void GMSetPlayerCups(int cups);
    void GMAddSeasonDays(double days);

private:
    static std::vector<DuelResult::Spoil> DrawSpoils(bool isDoubled);
    Routine BuildRankList();
    std::vector<ArenaRow> GenerateAiPlayers(int count, int first) const;
    const ArenaCupRangeConfig& GetCupRangeConfig(int rank) const;
    void TakeProfile();
    void OnNameChange(const Values&);

    Ref<ArenaManager> manager_;
    std::vector<ArenaRow> rankList_; // by rank; empty until complete
    Ref<RunningRoutine> building_;
    int combatMapId_ = 0;
    DuelResult lastDuel_;
    float tickAccumulator_ = 0;
};

}

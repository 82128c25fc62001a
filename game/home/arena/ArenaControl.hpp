#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/home/arena/ArenaManager.hpp"

namespace Proj_vekt {

struct ArenaCupRangeConfig;
struct ArenaDailyRewardConfig;
struct ArenaSeasonRewardConfig;

struct SeasonAwardInfo {
    bool claim = false; // the reward waits
    int rank = 0, cup = 0;
    std::string time;
    const ArenaSeasonRewardConfig* config = nullptr; // none: no reward for this rank
};

// What a duel has brought. The player has it already.
struct DuelResult {
    int cups = 0;                            // won or, below 0, lost
    bool isDoubled = false;                  // by a video: as many cups again, and a bonus of gold
    int playerClimbed = 0, enemyClimbed = 0; // places on the ladder
    struct Spoil {
        int goodsId = 0, count = 0;
        int bonus = 0; // part of the count
    };
    std::vector<Spoil> spoils;
};

// The arena without a server: the player's place on a ladder of players whom the game makes up, seasons and rewards.
//
//     ArenaControl::I().StartDuel();    // PVPController runs it, and shows PvpSettleUI at its end
class ArenaControl : public ControlBase<ArenaControl> {
public:
    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;
    // After each login: builds the ladder within the next frames.
    void LateInit();

    bool Lock() const;
    int Seasons() const { return manager_->arenaData.seasons; }
    const ArenaRow& PlayerData() const { return manager_->playData; }
    Ref<ArenaManager> ArenaMgr() const { return manager_; }
    std::int64_t RankWithTask() const { return 1000 - manager_->arenaData.rank; }
    // From 1 on. An empty row while the ladder is built, and beyond its end.
    ArenaRow GetRankPlayer(int rank) const;

    // Seconds until the season ends. RefreshTime counts on, once a second.
    int SeasonEndTime = 0;
    void RefreshTime(float seconds);

    // Battles
    // Against GetPkEnemy, on a new map.
    void StartDuel();
    void EndDuel(bool isVictory);
    const DuelResult& LastDuel() const { return lastDuel_; }
    ArenaRow GetPkEnemy() const;
    // The grade of the computer's opponent.
    int GetCombatAi() const;
    // 1 draws the map of the next battle; any other value asks for it.
    int GetCombatMap(int refresh = 0);
    // The cups won or, below 0, lost, before the floor of the ladder.
    int SetCupChange(ArenaPlayerData& row, bool win);
    // The row has other cups now.
    void RefreshRank(const ArenaRow& row);
    void RefreshRank();
    // The video whose bonus waits for the next victory.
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
    // Without a row the season is only marked.
    void GetSeasonReward(int season, const ArenaSeasonRewardConfig* config);
    int GetJoinSeasonCount() const { return static_cast<int>(manager_->Seasons().Count()); }
    std::vector<int> GetSeasonIds() const { return manager_->Seasons().Keys(); }
    SeasonAwardInfo GetSeasonAwardInfo(int season) const;

    // True once after each season and each new day.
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
    std::vector<ArenaRow> rankList_; // by rank; empty until it is complete
    Ref<RunningRoutine> building_;
    int combatMapId_ = 0;
    DuelResult lastDuel_;
    float tickAccumulator_ = 0;
};

}

#pragma once
#include "framework/core/BigInteger.hpp"
#include "framework/core/IControl.hpp"
#include "framework/core/NormalPool.hpp"
#include "game/base/ranking/RankItem.hpp"
#include "game/base/ranking/RankManager.hpp"

namespace Proj_vekt {

// The level leaderboard: the player among made-up players, without a server. A victory raises the score and the rank, a
// defeat lowers the score, and each day away costs places.
//
// The victory screen shows the climb:
//
//     RankControl::I().AddScore();
//     co_await RankControl::I().InitRandomRankData(listShowNum, lowPlayerNum); // fills randomDatasInGameSettle
//     ... a RankItem for each of the first rows, into rankItems ...
//     RankControl::I().StartMove();                                           // "ShowCaiDaiEff" when the player arrives
//     RankControl::I().RecycleRankItems();                                    // when the screen closes
class RankControl : public ControlBase<RankControl> {
public:
    void OnInit() override;
    void OnDispose() override;

    void AddScore();
    void ReduceScore();
    // Lowers the rank after this many days away.
    void DecRank(int days);

    // In hundredths of a point. Display it with BigNumExtension::BigToString.
    BigInteger CurPlayerScore;
    BigInteger LastLevelScore; // before the last victory
    int CurPlayerRank() const { return rankMgr()->rankData.playerCurRank; }
    void SetCurPlayerRank(int rank) { rankMgr()->rankData.playerCurRank = rank; }
    // "YOU" in the player's language.
    const std::string& PlayerName();
    Ref<RankManager> rankMgr() const { return DataManagerPool::Instance().GetModel<RankManager>(); }
    bool IsTest = false;

    // Rows by rank: "us;Emma;1.2K" with flag, name and score.
    using Rows = OrderedMap<int, std::string>;

    // The rows that the victory screen hasn't shown yet, the worst rank first.
    Rows randomDatasInGameSettle;
    // Takes the first of these rows. Returns false if none is left.
    bool TakeRow(RankItemData& row);
    // Moves the player up and creates the rows around the old and the new rank, lowPlayerNum of them below the old one.
    Routine InitRandomRankData(int listShowNum, int lowPlayerNum);
    // The same, but the player stays where they are.
    Routine InitRandomRankData_ReplyLv(int listShowNum);
    // Rows around the player, in no particular order.
    Result<Rows> GetRandomRankInfo_HM();
    // The sprite of the flag; "country_com" if the country isn't known.
    Result<std::string> GetCurPlayerCountryInfo();

    // The climb. The victory screen sets the layout: the height of a place, and where new rows enter.
    float rankItemPosOff = 90, topHideItemPosY = 0;
    std::vector<Own<RankItem>> rankItems;
    Ref<RankItem> playerRankItem;
    NormalPool normalPool;
    void StartMove();
    void Climb(float seconds);
    void StopMove(bool finished);
    void RecycleRankItems();

    // Used by the rows.
    bool isStartSlider = false;
    float perT = 0; // seconds per place
    float playerTargetPosY = 0;
    int curShowRank = 0;
    int lastRank() const { return lastRank_; } // before the climb
    // From NewRankSettingConfig.
    float moveDownOneT = 0, playerItemScaleT = 0, playerItemScaleV = 1;
    float playerItemLargeScaleT = 0, playerItemLargeScaleN = 1, playerItemSmallScaleT = 0;

private:
    using Identities = std::vector<std::string>;
    // A block of rows above or below a rank, whose gaps to the base score are drawn at random.
    struct RowBlock {
        bool isUp;
        int count, startRank;
        BigInteger baseScore, limitScore = 0; // 0: gaps have no limit
        bool capped = true;                   // gaps for the victory screen, not for the default list
    };
    Rows RandomRankAIScore(Identities& identities, const RowBlock& block);
    std::vector<int> CappedGaps(const RowBlock& block) const;
    std::vector<int> DefaultGaps(const RowBlock& block) const;
    void InitDefaultRankList();
    std::string PlayerRow(const std::string& flag, const std::string& score);
    int HomeRankShowNum() const;
    void CalItemSliderSp();
    void LogScore() const;
    Routine AnswerCountry(Result<std::string> flag);
    Routine AnswerRows(Result<Rows> rows);

    std::string playerName_;
    std::vector<RandomData> defaultScoreRandList_;
    int upRankNum_ = 0, lastRank_ = 0;
    BigInteger afterCurRankAIScore_; // of the player just below the new rank
};

}

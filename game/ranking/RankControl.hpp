#pragma once
#include "framework/core/BigInteger.hpp"
#include "framework/core/IControl.hpp"
#include "framework/core/NormalPool.hpp"
#include "game/ranking/RankItem.hpp"
#include "game/ranking/RankManager.hpp"

namespace Proj_vekt {

// The level leaderboard: the player among others whom the game makes up, without a server. A won level raises the score
// and the rank, a lost one lowers the score, and each day away costs places.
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
    void Updata(float, float) override {}
    void OnDispose() override;

    void AddScore();
    void ReduceScore();
    void DecRank(int days);

    // In hundredths of a point; show it with BigNumExtension::BigToString.
    BigInteger CurPlayerScore;
    BigInteger LastLevelScore; // before the last victory
    int CurPlayerRank() const { return rankMgr()->rankData.playerCurRank; }
    void SetCurPlayerRank(int rank) { rankMgr()->rankData.playerCurRank = rank; }
    // "YOU" in the player's language.
    const std::string& PlayerName();
    Ref<RankManager> rankMgr() const { return DataManagerPool::Instance().GetModel<RankManager>(); }
    bool IsTest = false;

    // Rows are "us;Emma;1.2K" by rank: flag, name, score.
    using Rows = OrderedMap<int, std::string>;

    // Those that the victory screen has not shown yet, the worst rank first.
    Rows randomDatasInGameSettle;
    // Moves the player up and fills the rows around the old and the new place, lowPlayerNum of them below the old one.
    Routine InitRandomRankData(int listShowNum, int lowPlayerNum);
    // The same without a climb.
    Routine InitRandomRankData_ReplyLv(int listShowNum);
    Result<Rows> GetRandomRankInfo_HM();
    // The sprite of the flag; "country_com" when the country is not known.
    Result<std::string> GetCurPlayerCountryInfo();

    // The climb. The victory screen sets the layout: the height of a place, and where rows leave and come in.
    float rankItemPosOff = 90, topHideItemPosY = 0, downHideItemPosY = -80;
    std::vector<Own<RankItem>> rankItems;
    Ref<RankItem> playerRankItem;
    NormalPool normalPool;
    void StartMove();
    void StopMove(bool finished);
    void RecycleRankItems();

    // What the rows read while they move.
    bool isStartSlider = false;
    float perT = 0; // seconds for a place
    float playerTargetPosY = 0;
    int curShowRank = 0;
    float moveDownOneT = 0, playerItemScaleT = 0, playerItemScaleV = 1;
    float playerItemLargeScaleT = 0, playerItemLargeScaleN = 1, playerItemSmallScaleT = 0;
};

}

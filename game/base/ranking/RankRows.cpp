#include "engine/base/Text.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/core/CLog.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tools/ExtesionMethod.hpp"

// The made-up players around the player on the leaderboard.
namespace Proj_vekt {
namespace {

constexpr int WidestGap = 10'000'000; // points
constexpr int Hundredths = 100;

void AddAll(RankControl::Rows& rows, const RankControl::Rows& more) {
    for (const auto& [rank, row] : more) rows.Add(rank, row);
}

std::string TakeFirst(std::vector<std::string>& identities) {
    std::string first = std::move(identities.front());
    identities.erase(identities.begin());
    return first;
}

}

bool RankControl::TakeRow(RankItemData& row) {
    if (randomDatasInGameSettle.Empty()) return false;
    int rank = randomDatasInGameSettle.begin()->first;
    row.Read(rank, randomDatasInGameSettle.begin()->second);
    randomDatasInGameSettle.Remove(rank);
    return true;
}

int RankControl::HomeRankShowNum() const {
    const NewRankSettingConfig& settings = GameModule::Config().newRankSettingConfig;
    return settings.HM_LowPlayerNum + settings.HM_UpPlayerNum + 1;
}

std::string RankControl::PlayerRow(const std::string& flag, const std::string& score) {
    return flag + ";" + PlayerName() + ";" + score;
}

// ---- Gaps between the scores, in hundredths of a point

void RankControl::InitDefaultRankList() {
    const std::vector<int>& range = GameModule::Config().newRankSettingConfig.HM_RankGapRag;
    defaultScoreRandList_.clear();
    // Small gaps are the most likely.
    for (int gap = range[0]; gap <= range[1]; ++gap)
        defaultScoreRandList_.push_back({{range[1] - gap - range[0] + 2}, gap * Hundredths});
}

std::vector<int> RankControl::DefaultGaps(const RowBlock& block) const {
    std::vector<int> gaps;
    for (const RandomData& gap : RandomHelper::GetRandomWeight(defaultScoreRandList_, block.count))
        gaps.push_back(gap.Value);
    return gaps;
}

// Each gap is at least twice the one before it, until one reaches the limit.
std::vector<int> RankControl::CappedGaps(const RowBlock& block) const {
    const std::vector<int>& range = GameModule::Config().newRankSettingConfig.GM_RankGapRe;
    const int start = range[0] + (block.isUp && block.startRank == lastRank_ ? 1 : 0), widest = range[1];
    std::vector<int> gaps;
    for (int from = start; static_cast<int>(gaps.size()) < block.count;) {
        int gap = std::min(from + RandomHelper::Random(from, from + widest - 1), WidestGap);
        if (block.limitScore != 0 && BigInteger(gap) * Hundredths >= block.limitScore)
            gap = from < widest ? 0 : RandomHelper::Random(start, widest);
        gaps.push_back(gap * Hundredths);
        from = gap;
    }
    return gaps;
}

RankControl::Rows RankControl::RandomRankAIScore(Identities& identities, const RowBlock& block) {
    std::vector<int> gaps = block.capped ? CappedGaps(block) : DefaultGaps(block);
    std::ranges::sort(gaps);
    if (block.isUp) std::ranges::reverse(gaps);
    Rows rows;
    for (int i = 0; i < static_cast<int>(gaps.size()); ++i) {
        if (identities.empty()) {
            CLog::LogByColor(CLog::Green, "随机的ai个数错误：" + std::to_string(i));
            break;
        }
        BigInteger score = block.isUp ? block.baseScore + gaps[i] : block.baseScore - gaps[i];
        if (score < 0) score = 0;
        if (afterCurRankAIScore_ == 0 && i == 0 && block.startRank == lastRank_) afterCurRankAIScore_ = score;
        int rank = block.isUp ? block.startRank - block.count + i : block.startRank + i + 1;
        rows.Add(rank, TakeFirst(identities) + ";" + BigNumExtension::BigToString(score));
    }
    return rows;
}

// ---- For the victory screen

Routine RankControl::InitRandomRankData(int listShowNum, int lowPlayerNum) {
    int up = std::max(listShowNum, ConfigHelper::GetRandomRankDownNum(CurPlayerRank()));
    upRankNum_ = up;
    if (CurPlayerRank() - up < 1) {
        lastRank_ = up + 1;
        SetCurPlayerRank(1);
    } else {
        lastRank_ = CurPlayerRank();
        SetCurPlayerRank(lastRank_ - up);
    }
    const int rank = CurPlayerRank();
    CalItemSliderSp();
    Identities identities = ConfigHelper::RandAIInfo(lowPlayerNum + up + HomeRankShowNum(), true);
    for (const std::string& line :
         {"aiInfo.Count:" + std::to_string(identities.size()), "lastRank:" + std::to_string(lastRank_),
          "lastScore:" + BigNumExtension::BigToString(LastLevelScore), "curRank:" + std::to_string(rank),
          "curScore:" + BigNumExtension::BigToString(CurPlayerScore), "upRank:" + std::to_string(up)})
        CLog::LogByColor(CLog::Green, line);

    std::string flag = co_await GetCurPlayerCountryInfo();
    Rows& rows = randomDatasInGameSettle;
    rows.Add(lastRank_, PlayerRow(flag, BigNumExtension::BigToString(LastLevelScore)));
    afterCurRankAIScore_ = 0;
    if (int between = std::min(lastRank_ - 1, up - 1); between != 0)
        AddAll(rows, RandomRankAIScore(identities,
                                       {true, between, lastRank_, LastLevelScore, CurPlayerScore - LastLevelScore}));
    if (int above = std::min(rank - 1, GameModule::Config().newRankSettingConfig.HM_UpPlayerNum); above != 0)
        AddAll(rows, RandomRankAIScore(identities, {true, above, rank, CurPlayerScore}));
    int below = std::max(lowPlayerNum, listShowNum - static_cast<int>(rows.Count()) - 1);
    AddAll(rows, RandomRankAIScore(identities, {false, below, lastRank_, LastLevelScore, LastLevelScore}));
    // The made-up player whose rank the player takes.
    int distance = ParseInt(BigNumExtension::BigToString(CurPlayerScore - afterCurRankAIScore_)).value_or(0);
    BigInteger score = afterCurRankAIScore_ + RandomHelper::Random(0, distance) * Hundredths;
    rows.Add(rank, TakeFirst(identities) + ";" + BigNumExtension::BigToString(score));
    rows = ExtesionMethod::DicSortByKey(rows, true);
}

Routine RankControl::InitRandomRankData_ReplyLv(int listShowNum) {
    Identities identities = ConfigHelper::RandAIInfo(listShowNum - 1, true);
    const int rank = CurPlayerRank(), up = std::min(rank - 1, listShowNum / 2), down = listShowNum - up - 1;
    Rows& rows = randomDatasInGameSettle;
    if (down != 0) AddAll(rows, RandomRankAIScore(identities, {false, down, rank, CurPlayerScore, 0, false}));
    std::string flag = co_await GetCurPlayerCountryInfo();
    rows.Add(rank, PlayerRow(flag, CurPlayerScore.ToText()));
    if (up != 0) AddAll(rows, RandomRankAIScore(identities, {true, up, rank, CurPlayerScore, 0, false}));
    rows = ExtesionMethod::DicSortByKey(rows, true);
}

// ---- For other screens

Result<RankControl::Rows> RankControl::GetRandomRankInfo_HM() {
    Result<Rows> rows;
    UpdateManager::Instance()->StartRoutine(AnswerRows(rows));
    return rows;
}

Routine RankControl::AnswerRows(Result<Rows> answer) {
    Identities identities = ConfigHelper::RandAIInfo(HomeRankShowNum() - 1, true);
    CLog::Log("随机到的ai信息数据个数：" + std::to_string(identities.size()));
    const NewRankSettingConfig& settings = GameModule::Config().newRankSettingConfig;
    const int rank = CurPlayerRank(), up = std::min(rank - 1, settings.HM_UpPlayerNum);
    Rows rows;
    if (up >= 1) rows = RandomRankAIScore(identities, {true, up, rank, CurPlayerScore, 0, false});
    Ref<RankControl> self(this);
    std::string flag = co_await GetCurPlayerCountryInfo();
    if (!self) co_return answer.Complete({}); // the game has ended meanwhile
    CLog::Log("国籍：" + std::to_string(ConfigHelper::playerCountryID));
    rows.Add(rank, PlayerRow(flag, BigNumExtension::BigToString(CurPlayerScore)));
    int down = std::max(HomeRankShowNum() - up - 1, settings.HM_LowPlayerNum);
    AddAll(rows, RandomRankAIScore(identities, {false, down, rank, CurPlayerScore, 0, false}));
    answer.Complete(rows);
}

Result<std::string> RankControl::GetCurPlayerCountryInfo() {
    Result<std::string> flag;
    UpdateManager::Instance()->StartRoutine(AnswerCountry(flag));
    return flag;
}

Routine RankControl::AnswerCountry(Result<std::string> flag) {
    if (ConfigHelper::playerCountryID == -1) co_await ConfigHelper::GetPlayerCountry();
    const CountryConfigConfig* country = GameModule::Config().dicCountryConfig.Find(ConfigHelper::playerCountryID);
    flag.Complete(country ? country->countryFlagName : "country_com");
}

}

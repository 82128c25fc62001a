#include "game/home/arena/ArenaControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Numbers.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/arena/ArenaUI.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

constexpr int DaySeconds = 86'400;
constexpr int Neighbours = 20; // opponents from the top of the ladder are this close

// Null while the screen is loading.
Ref<UI::MainMenu::ArenaUI> Screen() {
    Ref<UI::MainMenu::ArenaUI> screen = GameModule::UI().GetUI<UI::MainMenu::ArenaUI>();
    return screen && screen->IsInstance() ? screen : nullptr;
}

template<class Row>
const Row* RowOfRank(const OrderedMap<int, Row>& rows, int rank) {
    for (const auto& [id, row] : rows)
        if (row.rankRange[0] <= rank && rank <= row.rankRange[1]) return &row;
    return nullptr;
}

template<class Row>
void Grant(const Row& row) {
    for (std::size_t i = 0; i < row.itemId.size(); ++i)
        ToolControl::I().ToolChange(row.itemId[i], row.itemCount.at(i), false, "Activity");
}

}

void ArenaControl::OnInit() {
    ActiveUpdate = true;
    manager_ = DataManagerPool::Instance().GetModel<ArenaManager>();
    if (!manager_) CLog::Error("获取竞技场数据功能为空");
    Listen(GlobalEventType::NameChange, {this, &ArenaControl::OnNameChange});
}

void ArenaControl::OnDispose() {
    StopRoutine(building_);
    rankList_.clear();
}

void ArenaControl::LateInit() {
    if (!manager_) return;
    CLog::Warning("初始化信息ArenaControl");
    TakeProfile();
    StopRoutine(building_);
    rankList_.clear();
    building_ = UpdateManager::Instance()->StartRoutine(BuildRankList());
}

void ArenaControl::TakeProfile() {
    Ref<UserInfoManager> user = DataManagerPool::Instance().GetModel<UserInfoManager>();
    if (!user || !manager_) return;
    manager_->playData->nm = user->Name();
    manager_->playData->p = user->Icon() - 1; // counted from 0 here
}

void ArenaControl::OnNameChange(const Values&) {
    TakeProfile();
    if (Ref<UI::MainMenu::ArenaUI> screen = Screen()) screen->RefreshMineItem();
}

void ArenaControl::Updata(float elapseSeconds, float) {
    if (manager_ && UIControl::I().CurUIType == MenuItemType::UpGradeUI) RefreshTime(elapseSeconds);
}

void ArenaControl::RefreshTime(float seconds) {
    tickAccumulator_ += seconds;
    if (tickAccumulator_ < 1) return;
    tickAccumulator_ -= 1;
    std::int64_t end = manager_->arenaData.seasonStartTime / 1000 + ArenaSettings().seasonDurationDay * DaySeconds;
    // A season may end some hours before the next one begins.
    SeasonEndTime = static_cast<int>(std::max<std::int64_t>(end - ServerTimeModule::I().GetNowTimes(), 0));
}

bool ArenaControl::Lock() const { return LevelControl::I().RealCurLevel() < ArenaSettings().unlockLevel; }

// The ladder

Routine ArenaControl::BuildRankList() {
    CLog::Warning("竞技场开始刷新新一天数据");
    std::vector<ArenaRow> rows;
    for (const ArenaRow& row : manager_->playDatas)
        if (!row->IsPlayer()) rows.push_back(row);
    const int generated = ArenaSettings().aiBaseNum - 1 - static_cast<int>(rows.size());
    const int first = rows.empty() ? 1 : ArenaManager::SAVE_PLAY_COUNT + 1;
    co_await EndOfFrame();
    std::ranges::copy(GenerateAiPlayers(generated, first), std::back_inserter(rows));
    co_await EndOfFrame();
    // The others have kept playing: the last ones in the list since the season began, the rest for a day.
    if (int days = ArenaSettings().seasonDurationDay - manager_->arenaData.seasonEndDay; days > 0)
        for (int i = 0; i < std::ssize(rows); ++i)
            for (int day = i < generated ? 1 : days; day > 0; --day)
                rows[i]->cn += RandomHelper::Random(ArenaSettings().aiCupRange[1], ArenaSettings().aiCupRange[0]);
    rows.push_back(manager_->playData);
    rankList_ = std::move(rows);
    RefreshRank();
    if (manager_->SalvaErrorRank) manager_->FixRank(PlayerData()->rank);
    if (Ref<UI::MainMenu::ArenaUI> screen = Screen()) screen->Refresh();
}

std::vector<ArenaRow> ArenaControl::GenerateAiPlayers(int count, int first) const {
    static int lastId = 0;
    std::vector<ArenaRow> rows;
    if (count <= 0) return rows;
    std::vector<std::string> names = ConfigHelper::RandAIInfo(count, false);
    if (std::ssize(names) < count) CLog::Warning("名字不够", count - std::ssize(names), names.size());
    const int portraits = std::max(UserInfoControl::I().headportSpriteCount(), 1);
    auto add = [&](int fewest, int most) {
        std::string name = rows.size() < names.size() ? names[rows.size()] : "";
        rows.push_back(std::make_shared<ArenaPlayerData>(ArenaPlayerData{
            ++lastId, RandomHelper::Random(0, portraits - 1), RandomHelper::Random(fewest, most), std::move(name)}));
    };
    int most = 0, fewest = 0;
    for (const auto& [id, band] : GameModule::Config().dicArenaInitAiSocre) {
        if (band.rankRnage[1] < first) continue;
        if (rows.empty()) most = band.maxCup;
        fewest = band.minCup;
        for (int rank = std::max(band.rankRnage[0], first); rank <= band.rankRnage[1] && std::ssize(rows) < count;
             ++rank)
            add(band.minCup, band.maxCup);
    }
    while (std::ssize(rows) < count) add(fewest, most);
    return rows;
}

ArenaRow ArenaControl::GetRankPlayer(int rank) const {
    return rank >= 1 && rank <= std::ssize(rankList_) ? rankList_[rank - 1] : std::make_shared<ArenaPlayerData>();
}

void ArenaControl::RefreshRank() {
    if (rankList_.empty()) return;
    std::ranges::sort(
        rankList_, [](const ArenaRow& a, const ArenaRow& b) { return a->cn != b->cn ? a->cn > b->cn : a->id > b->id; });
    for (int i = 0; i < std::ssize(rankList_); ++i) rankList_[i]->rank = i + 1;
    auto top = rankList_.begin();
    manager_->playDatas.assign(top,
                               top + std::min<std::ptrdiff_t>(std::ssize(rankList_), ArenaManager::SAVE_PLAY_COUNT));
}

void ArenaControl::RefreshRank(const ArenaRow& row) {
    // The ladder may have been rebuilt during the battle.
    if (GetRankPlayer(row->rank) != row) return RefreshRank();
    CLog::Warning(Format("刷新前排名：Id:{0} cupnum:{1} rank:{2}", row->id, row->cn, row->rank));
    int place = row->rank - 1;
    auto letPass = [&](int from) {
        rankList_[place] = rankList_[from];
        rankList_[place]->rank = place + 1;
        place = from;
    };
    while (place > 0 && rankList_[place - 1]->cn < row->cn) letPass(place - 1);
    while (place + 1 < std::ssize(rankList_) && rankList_[place + 1]->cn > row->cn) letPass(place + 1);
    rankList_[place] = row;
    row->rank = place + 1;
    CLog::Warning(Format("刷新后排名：Id:{0} cupnum:{1} rank:{2}", row->id, row->cn, row->rank));
    // The day may end before the next save.
    if (row->IsPlayer()) manager_->arenaData.rank = row->rank;
}

// Battles

void ArenaControl::StartDuel() {
    PVPController& duel = PVPController::I();
    LevelControl::I().InitEnemySkin();
    duel.Player = PlayerData();
    duel.AiPlayer = GetPkEnemy();
    duel.Map = GetCombatMap(1);
    duel.Grade = GetCombatAi();
    duel.Ended = {this, &ArenaControl::EndDuel};
    duel.ActiveUpdate = true;
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Enter, false);

    const int event = GameModule::Config().mineStatisticsEventConfig.ArenaCombatCount;
    GameStatisticsExpansion::AddEventCount(event, 1);
    manager_->Report(&ADHelper::Report_activity_start,
                     Format("{0},{1}", duel.Map, GameStatisticsExpansion::EventCount(event)));
}

void ArenaControl::EndDuel(bool isVictory) {
    const PVPController& duel = PVPController::I();
    const ArenaRow player = PlayerData(), enemy = duel.AiPlayer;
    const int playerRank = player->rank, enemyRank = enemy->rank, cups = player->cn;
    SetCupChange(*player, isVictory);
    DuelResult result{.cups = player->cn - cups, .isDoubled = isVictory && ShowMotivationalVideo()};
    if (result.isDoubled) {
        player->cn += result.cups;
        SetShowMotivationalVideo(false);
    }
    SetCupChange(*enemy, !isVictory);
    RefreshRank(player);
    RefreshRank(enemy);
    result.playerClimbed = playerRank - player->rank;
    result.enemyClimbed = enemyRank - enemy->rank;

    if (isVictory) result.spoils = DrawSpoils(result.isDoubled);
    for (const DuelResult::Spoil& spoil : result.spoils)
        ToolControl::I().ToolChange(spoil.goodsId, spoil.count, false, "PVP");
    manager_->Report(&ADHelper::Report_activity_complete,
                     Format("{0},{1},cup:{2},rank:{3} ai:{4} cid:{5}", GetCombatMap(),
                            isVictory       ? "Victory"
                            : duel.IsGiveUp ? "Defeat-Surrender"
                                            : "Defeat",
                            result.cups, result.playerClimbed, duel.Grade, duel.curCommanderId));
    lastDuel_ = std::move(result);
}

std::vector<DuelResult::Spoil> ArenaControl::DrawSpoils(bool isDoubled) {
    const std::vector<int>& videoReward = ArenaSettings().motivatVideoReward;
    const int moreGold = isDoubled && videoReward.size() >= 2 ? videoReward[1] : 0;
    std::vector<DuelResult::Spoil> spoils;
    for (const ListArrayInt& reward : ArenaSettings().combatReward) {
        if (reward.datas.size() < 3 || !GameModule::Config().dicGameItem.Find(reward.datas[0])) {
            CLog::Warning("PVP: a reward without goods");
            continue;
        }
        const int goodsId = reward.datas[0];
        const int bonus = goodsId == static_cast<int>(ToolType::Gold) ? moreGold : 0;
        spoils.emplace_back(goodsId, RandomHelper::Random(reward.datas[1], reward.datas[2]) + bonus, bonus);
    }
    return spoils;
}

ArenaRow ArenaControl::GetPkEnemy() const {
    const int rank = PlayerData()->rank, count = static_cast<int>(rankList_.size());
    const int top = std::min(ArenaManager::SAVE_PLAY_COUNT, count);
    if (count < 2) return GetRankPlayer(0);
    int place = 0;
    if (count <= top || (rank <= top && RandomHelper::RandomPercent(50)))
        place = RandomHelper::Random(std::max(rank - Neighbours, 0), std::min(rank + Neighbours, top) - 1);
    else
        place = RandomHelper::Random(top, count - 1);
    if (rankList_[place]->IsPlayer()) place += place + 1 < count ? 1 : -1;
    return rankList_[place];
}

const ArenaCupRangeConfig& ArenaControl::GetCupRangeConfig(int rank) const {
    const auto& bands = GameModule::Config().dicArenaCupRange;
    const ArenaCupRangeConfig* band = RowOfRank(bands, rank);
    return band ? *band : *bands.Find(bands.Keys().back());
}

int ArenaControl::GetCombatAi() const { return GetCupRangeConfig(PlayerData()->rank).id; }

int ArenaControl::GetCombatMap(int refresh) {
    if (refresh == 1) combatMapId_ = RandomHelper::RandomInRange(GetCupRangeConfig(PlayerData()->rank).mapId);
    return combatMapId_;
}

int ArenaControl::SetCupChange(ArenaPlayerData& row, bool win) {
    const int floor = ArenaSettings().initialCupLowerLimit;
    if (!win && row.cn == floor) return 0;
    const ArenaCupRangeConfig& band = GetCupRangeConfig(row.rank);
    int change = win ? RandomHelper::RandomInRange(band.growCup) : -RandomHelper::RandomInRange(band.reduceCup);
    row.cn = std::max(row.cn + change, floor);
    return change;
}

// Rewards

const ArenaDailyRewardConfig* ArenaControl::GetDailyRewardConfig() const {
    return RowOfRank(GameModule::Config().dicArenaDailyReward, std::abs(YesterdayRank()));
}

const ArenaSeasonRewardConfig* ArenaControl::GetSeasonRewardConfig(int rank) const {
    return RowOfRank(GameModule::Config().dicArenaSeasonReward, rank);
}

void ArenaControl::GetDailyReward() {
    const ArenaDailyRewardConfig* row = GetDailyRewardConfig();
    if (!DailyRewardRedDot() || !row) return;
    manager_->Report(&ADHelper::Report_activity_reward,
                     Format("{0} {1},{2},type: daily", YesterdayRank(), PlayerData()->rank, row->id));
    manager_->arenaData.yesterdaysRanking *= -1;
    Grant(*row);
}

bool ArenaControl::SeasonRewardRedDot() const {
    for (const auto& [id, season] : manager_->Seasons())
        if (season.sa == 0) return true;
    return false;
}

void ArenaControl::GetSeasonReward(int season, const ArenaSeasonRewardConfig* config) {
    SeasonData* data = manager_->Seasons().Find(season);
    if (!data || data->sa != 0) return;
    manager_->Report(&ADHelper::Report_activity_reward,
                     Format("{0} {1},{2},type: seasonal", data->r, PlayerData()->rank, config ? config->id : 0));
    data->sa = 1;
    if (config) Grant(*config);
}

SeasonAwardInfo ArenaControl::GetSeasonAwardInfo(int season) const {
    SeasonData data = manager_->Seasons().Get(season);
    return {data.sa == 0, data.r, data.c, manager_->GetSeasonTime(season), GetSeasonRewardConfig(data.r)};
}

bool ArenaControl::TakeShowTip() {
    return std::exchange(manager_->arenaData.showTip, false) && GetJoinSeasonCount() > 0;
}

// For the developers' menu

void ArenaControl::GMSetPlayerCups(int cups) {
    PlayerData()->cn = cups;
    RefreshRank(PlayerData());
    if (Ref<UI::MainMenu::ArenaUI> screen = Screen()) screen->Refresh();
}

void ArenaControl::GMAddSeasonDays(double days) {
    constexpr double MostDays = 1000;
    if (PlayerData()->rank >= 1) manager_->arenaData.rank = PlayerData()->rank;
    if (days >= 1)
        for (const ArenaRow& row : rankList_)
            if (!row->IsPlayer())
                row->cn += RandomHelper::Random(ArenaSettings().aiCupRange[1], ArenaSettings().aiCupRange[0]);
    manager_->arenaData.seasonStartTime -=
        Truncate<std::int64_t>(std::clamp(days, -MostDays, MostDays) * DaySeconds * 1000);
    manager_->OnDailyRefresh(TimeHelper::ToTimestampLong(ServerTimeModule::I().GetNowDateTime().Midnight()));
    RefreshRank();
    if (Ref<UI::MainMenu::ArenaUI> screen = Screen()) screen->Refresh();
}

}

#include "game/home/arena/ArenaManager.hpp"
#include "common/statistics/TimeToRefreshControl.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt {
namespace {

constexpr int SeasonDaysShown = 14, MostVideos = 3, Zones = 2000, UnusableRank = 1000;
// The others gain any cups that the player had above this.
constexpr int StrongPlayer = 1900;

int RandomZone() { return RandomHelper::Random(1, Zones); }

// Lets the others keep up with a strong player, but keeps first place within reach.
int CupsToFollow(int playerCups, const std::vector<ArenaRow>& others) {
    int most = 0, best = 0;
    for (const auto& [id, band] : GameModule::Config().dicArenaInitAiSocre) most = std::max(most, band.maxCup);
    for (const ArenaRow& row : others)
        if (!row->IsPlayer()) best = std::max(best, row->cn);
    return std::max(std::min(playerCups - StrongPlayer, most - best), 0);
}

int InheritPlayerCups(int cups) {
    for (const auto& [id, row] : GameModule::Config().dicArenaInheritance) {
        if (cups >= row.basecup) continue;
        if (row.sym == "=") return row.inheritancup;
        return row.sym == "-" ? cups - row.inheritancup : cups;
    }
    return cups;
}

}

OrderedMap<int, SeasonData>& ArenaManager::Seasons() const {
    return DataManagerPool::Instance().GetModel<AreanSeasonDataManager>()->dictSeasonData;
}

const ArenaConfig& ArenaSettings() { return GameModule::Config().arenaConfig; }

void ArenaManager::UpdateDataCallBack(const std::string& json) {
    arenaData = ReadRecord<ArenaData>(json);
    DataManagerPool::Instance().GetModel<AreanSeasonDataManager>()->ParseSeasons(json);
    if (!arenaData.playData.IsPlayer()) {
        arenaData.playData = {ArenaPlayerData::PlayerId, 0, ArenaSettings().playinitCup, ""};
        arenaData.seasonEndDay = ArenaSettings().seasonDurationDay;
    }
    SalvaErrorRank = arenaData.rank < 1;
    if (SalvaErrorRank) {
        CLog::Warning(Format("ArenaData.Rank 错误{0}", arenaData.rank));
        arenaData.rank = UnusableRank;
    }
    if (arenaData.lastRefreshTimeStamp == 0)
        arenaData.lastRefreshTimeStamp = TimeExtend::ToDateStampLong(ServerTimeModule::Now());
    if (arenaData.seasonStartTime == 0) arenaData.seasonStartTime = arenaData.lastRefreshTimeStamp;
    if (arenaData.zone == 0) arenaData.zone = RandomZone();

    playData = std::make_shared<ArenaPlayerData>(arenaData.playData);
    playDatas.clear();
    for (const ArenaPlayerData& row : arenaData.playDatas)
        playDatas.push_back(row.IsPlayer() ? playData : std::make_shared<ArenaPlayerData>(row));
    isLoaded_ = true;

    const int hour = ArenaSettings().refreshTime;
    TimeToRefreshControl::I()->RemoveRefreshHandle(hour, {this, &ArenaManager::OnDailyRefresh});
    TimeToRefreshControl::I()->AddRefreshHandle(hour, arenaData.lastRefreshTimeStamp,
                                                {this, &ArenaManager::OnDailyRefresh});
}

void ArenaManager::OnSave() {
    if (!isLoaded_) return;
    if (playData->rank >= 1) arenaData.rank = playData->rank;
    arenaData.playData = *playData;
    arenaData.playDatas.clear();
    for (const ArenaRow& row : playDatas) arenaData.playDatas.push_back(*row);
    SaveLocalData(ToJson(arenaData));
}

void ArenaManager::OnRelease() {
    if (Ref<TimeToRefreshControl> timer = TimeToRefreshControl::I())
        timer->RemoveRefreshHandle(ArenaSettings().refreshTime, {this, &ArenaManager::OnDailyRefresh});
}

void ArenaManager::FixRank(int rank) {
    CLog::Warning(Format("归正ArenaData.Rank错误：Rank {0}", rank));
    arenaData.rank = arenaData.yesterdaysRanking = rank;
    SalvaErrorRank = false;
}

std::string ArenaManager::GetSeasonTime(int season) const {
    Date start = TimeHelper::ToDateTime(Seasons().Get(season).s * 1000);
    return start.Format("yyyy.MM.dd") + "-" + start.AddDays(SeasonDaysShown).Format("yyyy.MM.dd");
}

void ArenaManager::SetShowMotivationalVideo(bool watched) {
    arenaData.mAd = watched;
    if (watched) arenaData.mCount = std::clamp(arenaData.mCount + 1, 0, MostVideos);
}

bool ArenaManager::ShowMotivationable() const { return arenaData.mCount < ArenaSettings().daymotivatCount; }

// Days and seasons

void ArenaManager::OnDailyRefresh(std::int64_t stamp) {
    IsRunningTimeNextDay = true;
    // The clock was ahead for a while.
    if (stamp < arenaData.seasonStartTime) arenaData.seasonStartTime = TimeExtend::ToDateStampLong(stamp);
    int days = static_cast<int>((stamp - arenaData.seasonStartTime) / TimeExtend::Day);
    CLog::LogByColor(CLog::Yellow, "Arena刷新天数", TimeHelper::ToDateTimeString(stamp), " Day", days);
    arenaData.lastRefreshTimeStamp = stamp;
    arenaData.seasonEndDay = ArenaSettings().seasonDurationDay - days;
    arenaData.yesterdaysRanking = arenaData.rank;
    arenaData.mCount = 0;
    CheckSeasonEnd(stamp);
    // The home screen may have stayed open overnight.
    Ref<UI::MainMenu::MenuTabUI> tabs = UIControl::I().MenuTabUI();
    if (tabs && tabs->IsInstance() && !UpgradeControl::I().ActiveUpdate) tabs->CheckArenaRedDot();
}

void ArenaManager::CheckSeasonEnd(std::int64_t stamp) {
    if (arenaData.seasonEndDay > 0) return;
    arenaData.showTip = true;
    const int ended = arenaData.seasons, oldCups = playData->cn;
    Seasons()[ended] = {ended, arenaData.rank, oldCups, arenaData.seasonStartTime / 1000, 0, arenaData.zone};
    arenaData.zone = RandomZone();
    playData->cn = InheritPlayerCups(oldCups);
    const int follow = CupsToFollow(oldCups, playDatas);
    for (const ArenaRow& row : playDatas)
        if (!row->IsPlayer()) row->cn += follow;

    const int duration = ArenaSettings().seasonDurationDay, over = -arenaData.seasonEndDay;
    arenaData.seasonEndDay = duration - over % duration;
    arenaData.seasons += over / duration + 1;
    arenaData.seasonStartTime = TimeExtend::ToDateStampLong(stamp - over % duration * TimeExtend::Day);
    RenameAiPlayers();
    ArenaControl::I().RefreshRank();
    Report(&ADHelper::Report_activity_reset, Format("beforeRank:{0} currentRak:{1} beforecup:{2} currcup:{3}",
                                                    arenaData.rank, playData->rank, oldCups, playData->cn));
}

void ArenaManager::Report(ADHelper::ActivityReport report, const std::string& details) const {
    (GameModule::ADHelper().*report)("Arena", std::to_string(LevelControl::I().RealCurLevel()),
                                     std::to_string(arenaData.seasons), details);
}

void ArenaManager::RenameAiPlayers() {
    if (playDatas.empty()) return;
    std::vector<std::string> names = ConfigHelper::RandAIInfo(static_cast<int>(playDatas.size()), false);
    for (std::size_t i = 0; i < std::min(names.size(), playDatas.size()); ++i)
        if (!playDatas[i]->IsPlayer()) playDatas[i]->nm = names[i];
}

}

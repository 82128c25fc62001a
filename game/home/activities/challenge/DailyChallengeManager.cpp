#include "game/home/activities/challenge/DailyChallengeManager.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

void Refill(DailyChallengeLevelPool& pool) {
    const DailyChallengeConfig* row = GameModule::Config().dicDailyChallenge.Find(pool.id);
    if (!pool.pool.empty() || !row) return;
    std::vector<int> levels = row->challengeLevel;
    pool.pool = RandomHelper::RandomGetNum(levels, static_cast<int>(levels.size()), false);
}

void Draw(DailyChallengeData& data, DailyChallengeLevelPool& pool) {
    Refill(pool);
    auto today = std::ranges::find(data.todayLevels, pool.id, &DailyChallengeData::LevelData::id);
    if (pool.pool.empty() || today == data.todayLevels.end()) return;
    today->level = pool.pool.back();
    pool.pool.pop_back();
}

// Another version of the game, perhaps on the player's second phone, may have drawn levels that this one doesn't have.
void DropUnknownLevels(DailyChallengeData& data, DailyChallengeLevelPool& pool) {
    const DailyChallengeConfig* row = GameModule::Config().dicDailyChallenge.Find(pool.id);
    if (!row) return;
    auto isUnknown = [&](int level) { return std::ranges::count(row->challengeLevel, level) == 0; };
    std::erase_if(pool.pool, isUnknown);
    const int today = data.TodayLevel(pool.id);
    if (today != DailyChallengeData::LevelData().level && isUnknown(today)) Draw(data, pool);
}

}

void DailyChallengeData::OnInit() {
    for (const auto& [id, row] : GameModule::Config().dicDailyChallenge) {
        if (std::ranges::count(pools, id, &DailyChallengeLevelPool::id) == 0) pools.push_back({id, {}});
        if (std::ranges::count(todayLevels, id, &LevelData::id) == 0) todayLevels.push_back({id});
    }
    for (DailyChallengeLevelPool& pool : pools) DropUnknownLevels(*this, pool);
    std::ranges::for_each(pools, Refill);
    if (ServerTimeModule::Now() - lastTime > DAY_STAMP) RandomLevels();
}

void DailyChallengeData::RandomLevels() {
    for (DailyChallengeLevelPool& pool : pools) Draw(*this, pool);
}

int DailyChallengeData::TodayLevel(int id) const {
    auto today = std::ranges::find(todayLevels, id, &LevelData::id);
    return today == todayLevels.end() ? LevelData().level : today->level;
}

void DailyChallengeManager::UpdateDataCallBack(const std::string& json) {
    Data = ReadRecord<DailyChallengeData>(json);
    Data.OnInit();
}

void DailyChallengeManager::ResetForNewDay(std::int64_t timestamp) {
    Data.lastTime = timestamp;
    Data.lastPassIndex = 1;
    Data.awardState = 0;
    Data.RandomLevels();
}

int DailyChallengeManager::GetChallengeLevel(int id) const {
    const int level = Data.TodayLevel(id);
    CLog::Warning(Format("每日挑战：当前挑战{0}  挑战关卡为{1}", id, level));
    return level;
}

}

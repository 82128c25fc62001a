#include "game/home/activities/festival/FestActManager.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"

namespace Proj_vekt {

void FestActManager::OnInit() {
    UpdataData(true);
    SignRewardCount = static_cast<int>(FestivalActivityControl::Rewards(1).itemId.size());
    LimitSkinCount = static_cast<int>(FestivalActivityControl::Rewards(2).itemId.size());
}

void FestActManager::CheckActivityPeriod(std::int64_t from, std::int64_t to) {
    if (from <= data.openActTime && data.openActTime <= to) return;
    data = {.openActTime = ServerTimeModule::Now()};
}

void FestActManager::LimitWait(std::int64_t now) {
    data.nextGetAwardTime = std::min(data.nextGetAwardTime, TimeExtend::ToDateStampLong(now) + DayTime);
}

bool FestActManager::CanGetTodayReward() const {
    return data.rewardId >= 1 && data.rewardId <= SignRewardCount && data.nextGetAwardTime < ServerTimeModule::Now();
}

bool FestActManager::HasRewardTomorrow() const {
    return data.rewardId <= SignRewardCount && data.nextGetAwardTime < FestivalActivityControl::I().endTimeStamp;
}

bool FestActManager::IsSkinWon(int index) const {
    const int id = FestivalActivityControl::Rewards(2).itemId.at(index);
    const PlayerSkinData* skin = GameModule::LocalData()->dic_playerskin.Get(id);
    const SceneMapData* scene = GameModule::LocalData()->dic_sceneMapSkinData.Get(id);
    return data.limetSkinStatus & 1 << index || (skin && skin->isUnlock) || (scene && scene->isUnlock);
}

void FestActManager::GetTodayReward(int itemId, int count) {
    ToolControl::I().ToolChange(itemId, count, false, "Activity");
    data.nextGetAwardTime = TimeExtend::ToDateStampLong(ServerTimeModule::Now()) + DayTime;
    GameModule::ADHelper().Report_activity_reward(FestivalActivityControl::I().ActivityName,
                                                  PlayedLevel::CurLevelText(), std::to_string(data.rewardId));
    ++data.rewardId;
}

}

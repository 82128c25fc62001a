#include "game/home/activities/wheel/LuckyWhellControl.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt {
namespace {

struct WheelWeightEntry : RandomObject {
    int id = 0;
};

}

void LuckyWhellManager::UpdateDataCallBack(const std::string& json) {
    data_ = ReadRecord<LuckyWhellSaveData>(json);
    LuckyWhellControl::I().FreeState = false; // it may have been another player's
}

void LuckyWhellControl::Updata(float elapseSeconds, float) {
    if (LevelControl::I().CurPlayState != Constant::PlayStateEnum::StartUI) return;
    tick_ += elapseSeconds;
    if (tick_ < 1) return;
    tick_ -= 1;
    if (!ServerTimeModule::I().ConnectedNext()) return;
    if (!FreeState) {
        // Ensures that nobody has to wait longer if the clock is set back.
        Manager()->SetLastFreeSpinTime(std::min(Manager()->LastFreeSpinTime(), ServerTimeModule::Now()));
        CountDown = Manager()->LastFreeSpinTime() + HELFDAY_TIME_MS - ServerTimeModule::Now();
        FreeState = CountDown <= 0;
    }
    if (auto home = UIControl::I().StartUI()) home->SetEntryRedDot(FreeState);
}

void LuckyWhellControl::RandomReward() {
    std::vector<WheelWeightEntry> entries;
    for (const auto& [id, row] : GameModule::Config().dicLuckWhell) entries.push_back({{row.Weight}, id});
    drawnId_ = RandomHelper::GetRandomWeight(entries, 1).at(0).id;
}

const LuckWhellConfig& LuckyWhellControl::Reward() const { return *GameModule::Config().dicLuckWhell.Find(drawnId_); }

std::vector<int> LuckyWhellControl::GetRewardArray() const {
    std::vector<int> goods;
    for (const auto& [id, row] : GameModule::Config().dicLuckWhell) goods.push_back(row.itemId);
    return goods;
}

void LuckyWhellControl::ReceiveReward() const {
    ToolControl::I().ToolChange(Reward().itemId, Reward().itemCount, false, "Activity");
}

void LuckyWhellControl::SetLastReciveTime(bool isFree) {
    if (!isFree) return;
    Manager()->SetLastFreeSpinTime(ServerTimeModule::Now());
    CountDown = HELFDAY_TIME_MS;
    FreeState = false;
}

void LuckyWhellControl::SetFreeSpinTimeOffset(std::int64_t offset) {
    Manager()->SetLastFreeSpinTime(ServerTimeModule::Now() + offset - HELFDAY_TIME_MS);
}

}

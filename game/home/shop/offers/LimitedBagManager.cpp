#include "game/home/shop/offers/LimitedBagManager.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/base/ServerTimeModule.hpp"

namespace Proj_vekt {
namespace {

constexpr int VisitsToStart = 3;

}

void LimitedBagManager::OnSave() { SaveLocalData(ToJson(data_)); }

void LimitedBagManager::UpdateDataCallBack(const std::string& json) {
    data_ = ReadRecord<DiamondBagData>(json);
    if (!json.empty()) return;
    data_.startTime = TimeHelper::ToTimestampLong(Date());
    data_.curDayIndex = ServerTimeModule::I().GetTodayOfYear();
}

void LimitedBagManager::StartDiamondBag() {
    data_.count = 0;
    data_.startTime = ServerTimeModule::Now();
}

bool LimitedBagManager::AddShopOpenCount() {
    const int today = ServerTimeModule::I().GetTodayOfYear();
    if (std::exchange(data_.curDayIndex, today) != today) data_.count = 0;
    if (++data_.count < VisitsToStart) return false;
    StartDiamondBag();
    return true;
}

}

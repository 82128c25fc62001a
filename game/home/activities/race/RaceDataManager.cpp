#include "game/home/activities/race/RaceDataManager.hpp"
#include "game/base/ServerTimeModule.hpp"

namespace Proj_vekt {

void RaceDataManager::UpdateDataCallBack(const std::string& json) {
    data = ReadRecord<RaceActivityData>(json);
    CheckDay();
}

void RaceDataManager::CheckDay() {
    std::string today = ServerTimeModule::I().GetNowDateTime().Format(Date::ShortPattern);
    if (data.string_today == today) return;
    data.string_today = today;
    data.num_todayVictory = 0;
    data.isStartAct = false;
}

void RaceDataManager::CountVictory() {
    CheckDay();
    ++data.num_todayVictory;
}

}

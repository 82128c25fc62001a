#include "common/tasks/achievements/AchievementData.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/LangModule.hpp"

namespace CommonGameModule::Achievement {

RewardBtnState AchievementItemData::BtnState() const {
    if (progress < Config()->number) return RewardBtnState::Goto;
    return state == 1 ? RewardBtnState::HaveGet : RewardBtnState::Get;
}

std::string AchievementItemData::GetDes() const {
    return GameFrameEntry::GetModule<LangModule>().GetFormat(Config()->des.key, Config()->number);
}

bool AchievementItemData::IsOffered() const {
    return std::ranges::all_of(Config()->showCondition, [](const ListArrayInt& condition) {
        return GameStatisticsExpansion::GameValue(condition.datas.at(0)) == condition.datas.back();
    });
}

}

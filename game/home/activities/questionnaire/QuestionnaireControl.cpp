#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt {
namespace {

std::int64_t CalendarDays(Date from, Date to) { return (to.Midnight() - from.Midnight()) / TimeExtend::Day; }

}

void QuestionnaireManager::UpdateDataCallBack(const std::string& json) {
    data = ReadRecord<QuestionnaireData>(json);
    if (data.startTime == 0) data.startTime = ServerTimeModule::Now();
}

bool QuestionnaireControl::GetQuestionnaireStatus() const {
    if (!Manager() || IsFinished()) return false;
    const QuestionnaireOnlineConfig& least = GameModule::Config().questionnaireOnlineConfig;
    const Date now = ServerTimeModule::I().GetNowDateTime();
    const LocalDataControl& player = LocalDataControl::I();
    auto reaches = [](std::int64_t value, int threshold) { return threshold <= 0 || value >= threshold; };
    return reaches(LevelControl::I().CurLevel(), least.PassLevel) &&
           reaches(CalendarDays(TimeHelper::ToDateTime(Manager()->data.startTime), now), least.LifeCycleDays) &&
           reaches(player.GetCoinNum(), least.GoldBalanceAbove) &&
           reaches(player.GetTowerTotalLevel(), least.TowerTotalLevel) &&
           reaches(player.GetCommanderTotalLevel(), least.CommanderTotalLevel) &&
           now >= Date::Parse(least.QuestionOpenHour).value_or(now);
}

int QuestionnaireControl::GetRewardNum() const { return GameModule::Config().questionnaireOnlineConfig.RewardNum; }

void QuestionnaireControl::SetQuestionnaireStatus() {
    Manager()->data.HasQuestionnair = true;
    if (auto home = UIControl::I().StartUI()) home->RefreshUIStatus();
}

// The status depends on the time and on the player's goods, and both change on the home screen. Checking once a second
// is enough.
void QuestionnaireControl::Updata(float, float realElapseSeconds) {
    sinceLook_ += realElapseSeconds;
    if (sinceLook_ < 1 || LevelControl::I().CurPlayState != Constant::PlayStateEnum::StartUI) return;
    sinceLook_ = 0;
    if (auto home = UIControl::I().StartUI()) home->RefreshUIStatus();
}

}

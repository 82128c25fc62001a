#include "game/home/activities/race/RaceActivityControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/race/RaceActivitySetleUI.hpp"
#include "game/home/activities/race/RaceActivityUI.hpp"
#include "game/home/activities/race/RaceActivityWaitUI.hpp"
#include "sdk/device/AppInfoManager.hpp"

namespace Proj_vekt {
namespace {

using namespace UI::ActivityMenu;
constexpr int FirstLevel = 10;

std::vector<int> Numbers(const std::string& text) {
    std::vector<int> numbers;
    for (const std::string& part : Split(text, ",")) numbers.push_back(ParseInt(part).value_or(0));
    return numbers;
}

RaceActData Racer(int index, const std::string& info, int speed) {
    std::vector<std::string> parts = Split(info, ";");
    return {.index = index, .name = parts.back(), .country = parts.front(), .speed = speed};
}

}

void RaceActivityControl::OnInit() {
    UIControl::I().AddPopup(HomePopup::RaceStart, {this, &RaceActivityControl::CheckShowStartPanel});
    UIControl::I().AddPopup(HomePopup::RaceReward, {this, &RaceActivityControl::CheckShowRewardPanel});
    Listen(GlobalEventType::Time_NewDay, {this, &RaceActivityControl::OnNewDay});
    Listen(GlobalEventType::LoadStartingUI, {this, &RaceActivityControl::OnLoadStartingUI});
    Listen(Constant::Event::GamePlayState, {this, &RaceActivityControl::OnGamePlayState});
    // The phone's answer may come late, or never.
    OnCountryCode("");
    AppInfoManager::Instance()->GetOnlineOsCountryCode_Override({this, &RaceActivityControl::OnCountryCode});
}

void RaceActivityControl::OnCountryCode(const std::string& code) {
    playerInfo.resize(std::max<std::size_t>(playerInfo.size(), 1));
    playerInfo[0] = ConfigHelper::GetCountryFlag(code) + ";" + GameModule::Lang().Get("You");
}

void RaceActivityControl::OnNewDay(const Values&) { Manager()->CheckDay(); }

void RaceActivityControl::OnGamePlayState(const Values& args) {
    const bool isWon = ValueAt<Constant::PlayStateEnum>(args, 0) == Constant::PlayStateEnum::Victory;
    if (isWon && !PVPController::I().ActiveUpdate && Manager()) Manager()->CountVictory();
}

bool RaceActivityControl::CheckShowStartPanel() {
    RaceActivityData& race = Manager()->data;
    if (race.isInAct || LevelControl::I().RealCurLevel() < FirstLevel || race.num_todayVictory < 1 || race.isStartAct)
        return false;
    playerInfo.resize(1);
    std::ranges::copy(ConfigHelper::RandAIInfo(AIPLAYER_NUM, true), std::back_inserter(playerInfo));
    const std::vector<int> range = Numbers(GameModule::Config().settingConfig.raceActTargetLVRange);
    race.actInitLevel = LevelControl::I().CurLevel() - 1;
    race.actTargetLevel = race.actInitLevel + RandomHelper::Random(range.at(0), range.at(1) - 1);
    GameModule::UI().Show<RaceActivityUI>({Action(this, &RaceActivityControl::StartRace)});
    return true;
}

void RaceActivityControl::StartRace() {
    RaceActivityData& race = Manager()->data;
    Manager()->CheckDay();
    race.isStartAct = race.isInAct = true;
    race.time_raceActivity = ServerTimeModule::I().GetNowTimes();
    std::vector<int> speeds = Numbers(GameModule::Config().settingConfig.raceActAiSpeed);
    speeds = RandomHelper::RandomGetNum(speeds, AIPLAYER_NUM, false);
    race.list_raceAct = {Racer(0, playerInfo[0], 1)};
    for (int i = 1; i <= AIPLAYER_NUM; ++i) race.list_raceAct.push_back(Racer(i, playerInfo.at(i), speeds.at(i - 1)));
    GameModule::ADHelper().Report_activity_start(ActivityName, PlayedLevel::CurLevelText());
}

std::vector<RaceActData>& RaceActivityControl::RefreshAiData() {
    RaceActivityData& race = Manager()->data;
    static std::vector<RaceActData> nobody;
    if (!race.isInAct) return nobody;
    const std::int64_t minutes =
        std::max<std::int64_t>(ServerTimeModule::I().GetNowTimes() - race.time_raceActivity, 0) / 60;
    int fastest = INT_MAX;
    for (RaceActData& racer : race.list_raceAct) {
        if (racer.index == 0) {
            racer.cur_level = LevelControl::I().CurLevel() - race.actInitLevel - 1;
            continue;
        }
        float levels = static_cast<float>(minutes) / static_cast<float>(racer.speed);
        racer.cur_level = std::min(levels, static_cast<float>(normalTargetLevel()));
        fastest = std::min(fastest, racer.speed);
    }
    if (fastest != INT_MAX) refreshInterval = 60 * fastest;
    // Whoever reaches the goal first stays ahead.
    std::ranges::stable_sort(race.list_raceAct, std::ranges::greater(), &RaceActData::cur_level);
    return race.list_raceAct;
}

bool RaceActivityControl::CheckShowRewardPanel() {
    if (!Manager()->data.isInAct || LevelControl::I().specialLevelState != 0) return false;
    const std::vector<RaceActData>& racers = RefreshAiData();
    auto hasArrived = [this](const RaceActData& racer) { return racer.cur_level >= normalTargetLevel(); };
    const bool isWatched = !isSettle;
    const bool isLost = std::ranges::count_if(racers, hasArrived) >= 3 && !isWatched;
    if (LevelControl::I().CurLevel() <= realTargetLevel() && !isLost && !racers.empty()) return false;
    auto player = std::ranges::find(racers, 0, &RaceActData::index);
    Settle(player == racers.end() ? 1 : static_cast<int>(player - racers.begin()) + 1);
    return true;
}

void RaceActivityControl::Settle(int place) {
    const bool isWon = place < 4;
    const int golds = isWon ? Numbers(GameModule::Config().settingConfig.raceActReward).at(place - 1) : 0;
    RaceActivityData& race = Manager()->data;
    race.isInAct = false;
    race.num_todayVictory = 0;
    race.list_raceAct.clear();
    // The gold is given now, because the game may be closed before the player claims it.
    if (isWon) ToolControl::I().ToolChange(ToolType::Gold, golds, false, "");
    GameModule::UI().Show<RaceActivitySetleUI>({RaceActivitySetleUI::Outcome{place, golds}});
    const auto& statistics = GameModule::Config().mineStatisticsEventConfig;
    if (isWon)
        for (int id : {statistics.RaceGetLv, statistics.DailyRaceGetLv}) GameStatisticsExpansion::AddEventCount(id, 1);
    GameModule::UI().Close<RaceActivityWaitUI>();
    GameModule::ADHelper().Report_activity_complete(ActivityName, PlayedLevel::CurLevelText(), std::to_string(place));
}

void RaceActivityControl::OnLoadStartingUI(const Values&) {
    // The race on screen may be another player's.
    if (!Manager()->data.isInAct) return GameModule::UI().Close<RaceActivityWaitUI>();
    GameModule::UI().Show<RaceActivityWaitUI>()->SetVisible(true);
    GameModule::UI().Refresh<RaceActivityWaitUI>();
}

// The others keep running while the game is in the background.
void RaceActivityControl::Updata(float, float) {
    const std::int64_t now = ServerTimeModule::I().GetNowTimes();
    if (!Manager()->data.isInAct || std::abs(now - lastRefreshTime) < refreshInterval) return;
    GameModule::UI().Refresh<RaceActivityWaitUI>();
    lastRefreshTime = now;
}

}

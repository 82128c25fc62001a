#include "game/base/GameModule.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "sdk/reports/ReportManager.hpp"

// What ADHelper reports to the analytics.
namespace Proj_vekt {

// A level that many players reach, reported for the advertisers.
struct AFLevelReport : AFReportBaseData {
    std::string mode_name;
    std::optional<int> mode_level;
};
BOOST_DESCRIBE_STRUCT(AFLevelReport, (AFReportBaseData), (mode_name, mode_level))

// The name of the class is the name of the event.
#define LEVEL_EVENT(number)                                                                                            \
    struct AFGameComplete_Level_##number : AFLevelReport {};                                                           \
    BOOST_DESCRIBE_STRUCT(AFGameComplete_Level_##number, (AFLevelReport), ())
LEVEL_EVENT(1)
LEVEL_EVENT(2)
LEVEL_EVENT(3)
LEVEL_EVENT(4)
LEVEL_EVENT(5)
LEVEL_EVENT(6)
LEVEL_EVENT(7)
LEVEL_EVENT(8)
LEVEL_EVENT(9)
LEVEL_EVENT(10)
#undef LEVEL_EVENT

namespace {

constexpr const char* ModeName = "LevelModel";
constexpr int ProgressSeconds = 5;

Ref<ReportManager> Reports() { return ReportManager::Instance(); }

template<class Event>
void SendMilestone() {
    Event event;
    event.mode_name = ModeName;
    Reports()->ReportAttEvent(event);
}

void ReportMilestone(int level) {
    static const std::map<int, void (*)()> events{
        {50, &SendMilestone<AFGameComplete_Level_1>},   {100, &SendMilestone<AFGameComplete_Level_2>},
        {150, &SendMilestone<AFGameComplete_Level_3>},  {200, &SendMilestone<AFGameComplete_Level_4>},
        {300, &SendMilestone<AFGameComplete_Level_5>},  {400, &SendMilestone<AFGameComplete_Level_6>},
        {500, &SendMilestone<AFGameComplete_Level_7>},  {1000, &SendMilestone<AFGameComplete_Level_8>},
        {2000, &SendMilestone<AFGameComplete_Level_9>}, {4000, &SendMilestone<AFGameComplete_Level_10>}};
    if (auto found = events.find(level); found != events.end()) found->second();
}

template<class Event>
Event& NewEvent() {
    return Reports()->GetNewReportJsonData<Event>();
}

template<class Event>
Event& LevelEvent(int level) {
    Event& event = NewEvent<Event>();
    event.mode_name = ModeName;
    event.mode_level = level;
    return event;
}

// The function that sends the event determines its class.
template<class Event>
void SendCommander(void (EventReports::*send)(Event&), int commanderLevel, const std::string& commanderId) {
    auto& event = NewEvent<std::remove_const_t<Event>>();
    event.develop_name = commanderId;
    event.develop_type = std::to_string(PlayedLevel::CurLevel());
    event.develop_lv = commanderLevel;
    (*Reports().*send)(event);
}

template<class Event>
void SendActivity(void (EventReports::*send)(Event&), const std::string& name, const std::string& param1,
                  const std::string& param2, const std::string& param3) {
    auto& event = NewEvent<std::remove_const_t<Event>>();
    event.activity_name = name;
    event.activity_param1 = param1;
    event.activity_param2 = param2;
    event.activity_param3 = param3;
    (*Reports().*send)(event);
}

template<class Event>
void SendGuide(void (EventReports::*send)(Event&), int code) {
    auto& event = NewEvent<std::remove_const_t<Event>>();
    event.activity_name = "Guide";
    event.activity_mode = std::to_string(code);
    (*Reports().*send)(event);
}

// 0: no event.
int GuideCode(GuideStage stage, bool isPopup) {
    switch (stage) {
    case GuideStage::LineConnect: return isPopup ? 101 : 102;
    case GuideStage::LineCut: return isPopup ? 104 : 105;
    case GuideStage::WinTarget: return isPopup ? 103 : 0;
    case GuideStage::CampShow: return isPopup ? 106 : 0;
    case GuideStage::TowerUpgrade: return isPopup ? 107 : 108;
    case GuideStage::MaxShow: return isPopup ? 109 : 0;
    case GuideStage::DesfenseTower: return isPopup ? 110 : 0;
    case GuideStage::AttackTower: return isPopup ? 111 : 0;
    default: return 0;
    }
}

}

void ADHelper::ReportLevelState(ReportLevelEnum state, int level) {
    if (state != ReportLevelEnum::Start && !levelReportOpen_) return;
    int now = GameModule::Time().GetNowTimeInt();
    switch (state) {
    case ReportLevelEnum::Start:
        Reports()->StartGameModel(ReruRizaModel::LevelModel);
        levelStartTime_ = now;
        Reports()->NewReportGameStart(LevelEvent<game_start>(level), level);
        levelReportOpen_ = true;
        break;
    case ReportLevelEnum::Running: {
        if (now < nextProgressTime_) break;
        nextProgressTime_ = now + ProgressSeconds;
        game_progress& event = LevelEvent<game_progress>(level);
        event._duration = now - levelStartTime_;
        Reports()->NewReportGameProgress(event);
        break;
    }
    case ReportLevelEnum::Finish:
        ReportMilestone(level);
        Reports()->NewReportGameComplete(LevelEvent<game_complete>(level), level);
        Reports()->StartGameModel(ReruRizaModel::None);
        levelReportOpen_ = false;
        break;
    case ReportLevelEnum::Fail:
        Reports()->NewReportGameFail(LevelEvent<game_fail>(level), level);
        levelReportOpen_ = false;
        break;
    case ReportLevelEnum::Jump:
        Reports()->NewReportGameQuit();
        Reports()->StartGameModel(ReruRizaModel::None);
        levelReportOpen_ = false;
        break;
    default: break;
    }
}

void ADHelper::ReportEnterMode(bool inLevel) {
    Reports()->StartGameModel(inLevel ? ReruRizaModel::LevelModel : ReruRizaModel::None);
}
void ADHelper::ReportGameTime(int seconds) { Reports()->ReportGamePlayTime(seconds); }
void ADHelper::ReportGameRevive() { Reports()->NewReportGameRevive(NewEvent<game_revive>()); }

void ADHelper::ReportGuideState(GuideStage stage, bool isStart, bool isPopup) {
    int code = GuideCode(stage, isPopup);
    if (code == 0) return;
    if (isStart)
        SendGuide(&EventReports::NewReport_activity_start, code);
    else
        SendGuide(&EventReports::NewReport_activity_complete, code);
}

void ADHelper::ReportCommanderUnlock(int commanderLevel, Text commanderId) {
    SendCommander(&EventReports::NewReport_develop_unlock, commanderLevel, commanderId);
}
void ADHelper::ReportCommanderUse(int commanderLevel, Text commanderId) {
    SendCommander(&EventReports::NewReport_develop_use, commanderLevel, commanderId);
}
void ADHelper::ReportCommanderLevelup(int commanderLevel, Text commanderId) {
    SendCommander(&EventReports::NewReport_develop_levelup, commanderLevel, commanderId);
}
void ADHelper::ReportUpgrade(Text upgradeKind, int newLevel) {
    develop_levelup& event = NewEvent<develop_levelup>();
    event.develop_type = upgradeKind;
    event.develop_lv = newLevel;
    Reports()->NewReport_develop_levelup(event);
}

void ADHelper::ReportToolGet(int itemId, int itemType, int number, int count, Text source) {
    item_get& event = LevelEvent<item_get>(PlayedLevel::CurLevel());
    event.item_id = itemId;
    event.item_type1 = itemType;
    event.item_number = number;
    event.item_count = count;
    event.economy_type = source;
    Reports()->NewReport_item_get(event);
}
void ADHelper::ReportToolCost(int itemId, int itemType, int number, int count) {
    item_cost& event = LevelEvent<item_cost>(PlayedLevel::CurLevel());
    event.item_id = itemId;
    event.item_type1 = itemType;
    event.item_number = number;
    event.item_count = count;
    Reports()->NewReport_item_cost(event);
}
void ADHelper::ReportToolUse(int itemId, int itemType) {
    item_use& event = NewEvent<item_use>();
    event.item_id = itemId;
    event.item_type1 = itemType;
    Reports()->NewReport_item_use(event);
}

void ADHelper::Report_activity_start(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_start, name, param1, param2, param3);
}
void ADHelper::Report_activity_enter(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_enter, name, param1, param2, param3);
}
void ADHelper::Report_activity_warmup(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_warmup, name, param1, param2, param3);
}
void ADHelper::Report_activity_unlock(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_unlock, name, param1, param2, param3);
}
void ADHelper::Report_activity_success(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_success, name, param1, param2, param3);
}
void ADHelper::Report_activity_reward(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_reward, name, param1, param2, param3);
}
void ADHelper::Report_activity_reset(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_reset, name, param1, param2, param3);
}
void ADHelper::Report_activity_complete(Text name, Text param1, Text param2, Text param3) {
    SendActivity(&EventReports::NewReport_activity_complete, name, param1, param2, param3);
}
void ADHelper::Report_questionnaire_success(Text name, int stepOld, int stepNew) {
    activity_success& event = NewEvent<activity_success>();
    event.activity_name = name;
    event.activity_step_old = stepOld;
    event.activity_step_new = stepNew;
    Reports()->NewReport_activity_success(event);
}

}

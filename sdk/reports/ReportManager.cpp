#include "sdk/reports/ReportManager.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/CashDataUtility.hpp"
#include "sdk/HostCalls.hpp"
#include "sdk/ads/AdsManager.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr const HostClass& Analytics = AndroidClass::BaseActivityHelper;
const std::string& GameName() { return AppSetting::ReruRizaName(); }
const std::string& ModeName() { return AppSetting::reruRizaModelName; }

constexpr std::array<std::string_view, 5> ModeNames = {"None", "LevelModel", "InterminableModel", "PVPModel",
                                                       "Customize"};

}

void ReportManager::InitReportManager() {
    auto listen = [](GlobalEventType::Name message, MsgDispatcher::EventHandler handler) {
        MsgDispatcher::RemoveEventListener(message, handler);
        MsgDispatcher::AddEventListener(message, handler);
    };
    listen(GlobalEventType::ReruRizaExitLogic, {this, &ReportManager::OnExitLogic});
    listen(GlobalEventType::GameFocus, {this, &ReportManager::OnGameFocus});
    listen(GlobalEventType::NewGamePause, {this, &ReportManager::OnGamePause});
}

void ReportManager::OnUpdate() {
    gameTimer_.Update();
    modeTimer_.Update();
    levelReport_.Update();
}

void ReportManager::OnGamePause(const Values& args) {
    auto paused = ValueAt<bool>(args, 0);
    for (Timer* timer : {&gameTimer_, &modeTimer_}) {
        if (paused)
            timer->Pause();
        else
            timer->Continue();
    }
    levelReport_.GamePause(paused);
}

void ReportManager::OnGameFocus(const Values& args) { levelReport_.GameFocus(ValueAt<bool>(args, 0)); }

void ReportManager::OnExitLogic(const Values&) {
    gameTimer_.Stop();
    modeTimer_.Stop();
    levelReport_.Stop();
}

// ---- Counters

void ReportManager::OnEvent(const std::string& eventId, const std::string& label) {
    Analytics.CallStatic("onEvent", eventId, label);
}
void ReportManager::OnEvent(const std::string& eventId, const std::string& label, int count) {
    Analytics.CallStatic("onEvent", eventId, label, count);
}
void ReportManager::OnEventOnlyOnce(const std::string& eventId, const std::string& label) {
    Analytics.CallStatic("onEventOnlyOnce", eventId, label);
}
void ReportManager::OnEventOnlyOnce(const std::string& eventId, const std::string& label, int count) {
    Analytics.CallStatic("onEventOnlyOnce", eventId, label, count);
}
void ReportManager::OnEventDuration(const std::string& eventId, int milliseconds) {
    Analytics.CallStatic("onEventDuration", eventId, milliseconds);
}
void ReportManager::OnEventDuration(const std::string& eventId, const std::string& label, int milliseconds) {
    Analytics.CallStatic("onEventDuration", eventId, label, milliseconds);
}
void ReportManager::TrackVideo(int type) { AndroidClass::AdsManagerTemplate.CallStatic("trackVideoStatic", type); }
void ReportManager::OnEventHomeApp() { AndroidClass::GameActHelper.CallLogged(LogTAG::Report, "onEventHomeApp", ""); }

void ReportManager::ReportEvent(const std::string& key, const std::string& label, int count) {
    if (!isUseOldReport()) return;
    if (count == 0)
        OnEvent(key, label);
    else
        OnEvent(key, label, count);
}

void ReportManager::OnEvenToOnlyOnce(const std::string& eventId, const std::string& label) {
    if (isUseOldReport()) OnEventOnlyOnce(eventId, label, 1);
}

void ReportManager::OnEvenToOnlyOnce(const std::string& eventId, const std::string& label, int count) {
    CLog::LogTagReport(Format("上报：OnEvenToOnlyOnce:key[<b>{0}</b>]--label[{1}]--count[{2}]", eventId, label, count));
    OnEventOnlyOnce(eventId, label, count);
}

void ReportManager::ReportDuration(const std::string& eventId, int seconds, const std::string& label) {
    if (!isUseOldReport()) return;
    if (label.empty())
        OnEventDuration(eventId, seconds * 1000);
    else
        OnEventDuration(eventId, label, seconds * 1000);
}

void ReportManager::CountGameAndMode(const std::string& eventId) {
    OnEvent(eventId, GameName());
    if (ModeName() != "None") OnEvent(eventId + "_" + GameName(), ModeName());
}

void ReportManager::CountLevel(const char* eventId, const char* firstEventId, int levelId) {
    if (!ModeName().ends_with("LevelModel")) return;
    std::string level = std::to_string(levelId);
    OnEvent(eventId + GameName(), level);
    OnEvenToOnlyOnce(firstEventId + GameName(), level);
}

void ReportManager::CountLevelStart(int levelId) {
    if (!isUseOldReport()) return;
    CountGameAndMode("starttimes");
    CountLevel("levelstarttimes_", "levelFirststarttimes_", levelId);
}

void ReportManager::CountLevelEnd(int levelId, bool isSuccess) {
    if (!isUseOldReport()) return;
    CountGameAndMode("overtimes");
    if (isSuccess) CountLevel("levelovertimes_", "levelFirstovertimes_", levelId);
}

void ReportManager::StartLevel(int levelId) { CountLevelStart(levelId); }
void ReportManager::OverLevel(int levelId, bool isSuccess) { CountLevelEnd(levelId, isSuccess); }

void ReportManager::ReportVideo(const std::string& videFlag) {
    if (!isUseOldReport()) return;
    if (videFlag == "0" || videFlag == "Flag1") CountGameAndMode("videoreward");
    if (videFlag == "1" || videFlag == "Flag2") CountGameAndMode("videoalive");
    if (videFlag == "2" || videFlag == "Flag3") CountGameAndMode("videounlock");
}

void ReportManager::ReportGameStartTimes() {
    bool again = GlobalData::IsFirstStart;
    if (isUseOldReport())
        OnEvent("OpenTime", (again ? "Opentimes_" : "firstOpentimes_") +
                                std::to_string(static_cast<int>(engine::Time().UnscaledTime())));
    if (again) return;
    GlobalData::IsFirstStart = 1;
    UserDataPrefs::OnSave();
}

// ---- Games and modes

void ReportManager::StartReruRiza() {
    CashDataUtility::LoadCashData();
    OnEvenToOnlyOnce("playpeople", GameName());
    if (isUseNewReport()) SendStart();
    gameTimer_.Start();
}

void ReportManager::SendStart() {
    GlobalCashData& games = CashDataUtility::SDKGlobalCashData();
    auto& first = GetNewReportJsonData<start_first>();
    auto& again = GetNewReportJsonData<start>();
    again.game_name_last = std::exchange(games.lastGameName, GameName());
    if (std::ranges::find(games.GameIsplayed, GameName()) == games.GameIsplayed.end())
        games.GameIsplayed.push_back(GameName());
    first.game_total = static_cast<int>(games.GameIsplayed.size());
    OnNewEventOnlyOnce(first);
    OnNewEvent(again);
    CashDataUtility::SaveGlobalCashData();
}

void ReportManager::OnGameTime(int step, int) {
    ReportDuration("playtime", step, GameName());
    auto& event = GetNewReportJsonData<gaming>();
    event._duration = step;
    OnNewEvent(event);
}

void ReportManager::StartGameModel(ReruRizaModel mode) {
    StartGameModel(std::string(ModeNames[static_cast<std::size_t>(mode)]));
}

void ReportManager::StartGameModel(const std::string& mode) {
    if (mode.empty()) return CLog::Error("切换模式失败，模式名称为空字符串");
    if (ModeName() != "None") {
        CLog::LogTagReport("离开模式[" + ModeName() + "]");
        modeTimer_.Stop();
    }
    auto known = std::ranges::find(ModeNames, mode);
    if (known == ModeNames.end()) CLog::LogTagReport("不属于正常模式：[" + mode + "]");
    AppSetting::reruRizaModel =
        known == ModeNames.end() ? ReruRizaModel::Customize : static_cast<ReruRizaModel>(known - ModeNames.begin());
    AppSetting::reruRizaModelName = mode;
    OnEvenToOnlyOnce("playpeople_" + GameName(), mode);
    auto& event = GetNewReportJsonData<mode_start>();
    event.mode_name = mode;
    OnNewEvent(event);
    AdsManager::Instance()->GameName = GameName() + "," + mode;
    CLog::LogTagReport("开始模式[" + mode + "]");
    if (mode != "None") modeTimer_.Start();
}

void ReportManager::OnModeTime(int step, int) {
    auto& event = GetNewReportJsonData<mode_gaming>();
    event.mode_name = ModeName();
    event._duration = step;
    OnNewEvent(event);
    ReportDuration("playtime_" + GameName(), step, ModeName());
}

// ---- The level

void ReportManager::NewReportGameStart(game_start& event, int levelId) {
    CountLevelStart(isUseNewReport() ? event.mode_level.value_or(levelId) : levelId);
    if (!isUseNewReport()) return;
    mode_Level = event.mode_level.value_or(levelId);
    levelReport_.Start(event);
}

void ReportManager::NewReportGameFail(game_fail& event, int levelId) {
    CountLevelEnd(levelId, false);
    if (isUseNewReport()) levelReport_.Fail(event);
}

void ReportManager::NewReportGameComplete(game_complete& event, int levelId) {
    CountLevelEnd(isUseNewReport() ? event.mode_level.value_or(levelId) : levelId, true);
    if (isUseNewReport()) levelReport_.Complete(event);
}

void ReportManager::NewReportGameProgress(game_progress& event) {
    if (isUseNewReport()) levelReport_.Progress(event);
}
void ReportManager::NewReportGameFoul(game_foul& event) {
    if (isUseNewReport()) levelReport_.Foul(event);
}
void ReportManager::NewReportGameRevive(game_revive& event) {
    if (isUseNewReport()) levelReport_.Revive(event);
}
void ReportManager::NewReportGameDraw(game_draw& event) {
    if (isUseNewReport()) levelReport_.GameDraw(event);
}
void ReportManager::NewReportGamePause(game_pause& event) {
    if (isUseNewReport()) levelReport_.PauseByGame(event);
}
void ReportManager::NewReportGameContinue(game_continue& event) {
    if (isUseNewReport()) levelReport_.ContinueByGame(event);
}
void ReportManager::NewReportGameSkip(game_skip& event) {
    if (isUseNewReport()) levelReport_.Skip(event);
}

// ---- One call per event

void ReportManager::NewReportOpenUI(const std::string& uiName, const std::string&, const std::string& lastUIName,
                                    const std::string&) {
    auto& event = GetNewReportJsonData<ui_open>();
    event.ui_name = uiName;
    event.ui_name_last = lastUIName;
    OnNewEvent(event);
}

void ReportManager::NewReportCloseUI(const std::string& uiName, int, const std::string&) {
    auto& event = GetNewReportJsonData<ui_close>();
    event.ui_name = uiName;
    OnNewEvent(event);
}

template<class T>
void ReportManager::SendGuide(int guideId, std::vector<GuideCashData>& counts, const std::string& guideModule,
                              int modeLevel) {
    if (!isUseNewReport()) return;
    auto& event = GetNewReportJsonData<T>();
    event.guide_id = std::to_string(guideId);
    event.guide_count = ++CashData::GetGuideCashData(guideId, counts).count;
    event.mode_name = guideModule;
    event.mode_level = modeLevel;
    OnNewEvent(event);
    CashDataUtility::SaveCashData();
}

void ReportManager::NewReportGuideStart(int guideId, const std::string& guideModule, int modeLevel) {
    SendGuide<guide_start>(guideId, CashDataUtility::SDKCashData().StartguideCount, guideModule, modeLevel);
}
void ReportManager::NewReportGuideComplete(int guideId, const std::string& guideModule, int modeLevel) {
    SendGuide<guide_complete>(guideId, CashDataUtility::SDKCashData().CompleteguideCount, guideModule, modeLevel);
}
void ReportManager::NewReportGuideSkip(int guideId, const std::string& guideModule, int modeLevel) {
    SendGuide<guide_skip>(guideId, CashDataUtility::SDKCashData().CompleteguideCount, guideModule, modeLevel);
}

void ReportManager::Fill(VideoReport& event, Text name, Text param1, Text param2) {
    event.video_name = name;
    event.video_param1 = param1;
    event.video_param2 = param2;
    event.mode_name = ModeName();
    event.mode_level = mode_Level;
}

void ReportManager::NewReportPayShow(const std::vector<pay_show>& events) {
    for (const pay_show& event : events) OnNewEvent(event);
}

void ReportManager::SendActivityStart(const char* name) {
    auto& event = GetNewReportJsonData<activity_start>();
    event.activity_name = name;
    OnNewEvent(event);
}

void ReportManager::ReportLoginUserIDChange(const std::string& preUserId, const std::string& userId) {
    auto& event = GetNewReportJsonData<login_userid_change>();
    event.login_lastuid = preUserId.empty() ? "空" : preUserId;
    event.login_uid = userId.empty() ? "空" : userId;
    OnNewEvent(event);
}

void ReportManager::Reportclient_error(int errorId, const std::string& errorMsg) {
    auto& event = GetNewReportJsonData<client_error>();
    event.client_errormsg = errorMsg;
    event.client_errorid = errorId;
    OnNewEvent(event);
}

void ReportManager::ReportSaveUserData(const std::string& info) {
    auto& event = GetNewReportJsonData<client_save_userdata>();
    event.client_data_info = info;
    OnNewEvent(event);
}

}

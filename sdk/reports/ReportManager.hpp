#pragma once
#include "sdk/KZQSDKManager.hpp"
#include "sdk/reports/EventReports.hpp"
#include "sdk/reports/LevelReport.hpp"

namespace GameFramework {

struct GuideCashData;

// Tells the analytics service what players do, in two ways: counters with a label ("old reports") and events with a record
// ("new reports", see EventReports). Both are on.
//
//     auto reports = ReportManager::Instance();
//     reports->NewReportOpenUI("ShopUI", "", "HomeUI", "");
//     game_start& start = reports->GetNewReportJsonData<game_start>();
//     start.mode_level = 12;
//     reports->NewReportGameStart(start, 12);
class ReportManager : public Component, public EventReports {
public:
    static Ref<ReportManager> Instance() { return KZQSDKManager::AddSdkComponent<ReportManager>(); }

    // Call it at each start of a game, as the end of a game removes all listeners.
    void InitReportManager();

    // Call these when a game or mode starts. The time spent in each is reported in steps. "None" means no mode.
    void StartReruRiza();
    void StartGameModel(ReruRizaModel mode);
    void StartGameModel(const std::string& mode);

    // Counters. The host sends an "only once" event just the first time.
    void OnEvent(const std::string& eventId, const std::string& label);
    void OnEvent(const std::string& eventId, const std::string& label, int count);
    void OnEventOnlyOnce(const std::string& eventId, const std::string& label);
    void OnEventOnlyOnce(const std::string& eventId, const std::string& label, int count);
    void OnEventDuration(const std::string& eventId, int milliseconds);
    void OnEventDuration(const std::string& eventId, const std::string& label, int milliseconds);
    void ReportEvent(const std::string& key, const std::string& label, int count);
    void OnEvenToOnlyOnce(const std::string& eventId, const std::string& label);
    void OnEvenToOnlyOnce(const std::string& eventId, const std::string& label, int count);
    // A watched video, by the name or number of its VideFlag.
    void ReportVideo(const std::string& videFlag);
    // Reports how long the start took.
    void ReportGameStartTimes();
    void StartLevel(int levelId);
    void OverLevel(int levelId, bool isSuccess);
    void TrackVideo(int type);
    void OnEventHomeApp();
    void ReportGamePlayTime(int) {} // reported in steps automatically

    // The current level; see LevelReport, which checks and completes these reports.
    static inline int mode_Level = 0;
    int lvTimes() const { return levelReport_.TotalTime(); }
    void NewReportGameStart(game_start& event, int levelId);
    void NewReportGameProgress(game_progress& event);
    void NewReportGameFoul(game_foul& event);
    void NewReportGameFail(game_fail& event, int levelId);
    void NewReportGameRevive(game_revive& event);
    void NewReportGameComplete(game_complete& event, int levelId);
    void NewReportGameDraw(game_draw& event);
    void NewReportGamePause(game_pause& event);
    void NewReportGameContinue(game_continue& event);
    void NewReportGameSkip(game_skip& event);
    void NewReportGameQuit() { levelReport_.Quit(); }

    // One call per event.
    void NewReportOpenUI(const std::string& uiName, const std::string& uiMode, const std::string& lastUIName,
                         const std::string& lastUIMode);
    void NewReportCloseUI(const std::string& uiName, int duration, const std::string& uiMode);
    void NewReportGuideStart(int guideId, const std::string& guideModule, int modeLevel);
    void NewReportGuideComplete(int guideId, const std::string& guideModule, int modeLevel);
    void NewReportGuideSkip(int guideId, const std::string& guideModule, int modeLevel);
    using Text = const std::string&;
    void NewReportVideoUnable(Text videoName) { SendVideo<video_unable>(videoName); }
    void NewReportVideoNoAds(Text videoName) { SendVideo<video_noAds>(videoName); }
    void NewReportVideoShow(Text videoName, Text param1, Text param2) {
        SendVideo<video_show>(videoName, param1, param2);
    }
    void NewReportVideoClick(Text videoName, Text param1, Text param2) {
        SendVideo<video_click>(videoName, param1, param2);
    }
    void NewReportVideoSuccess(Text videoName, Text param1, Text param2) {
        SendVideo<video_success>(videoName, param1, param2);
    }
    void NewReportVideoFail(Text videoName, Text param1, Text param2) {
        SendVideo<video_fail>(videoName, param1, param2);
    }
    void NewReportVideoPlay(Text videoName, Text param1, Text param2) {
        SendVideo<video_play>(videoName, param1, param2);
    }
    void NewReportSkinUnlock(const skin_unlock& event) { OnNewEvent(event); }
    void NewReportSkinUse(const skin_use& event) { OnNewEvent(event); }
    void NewReportTaskGet(const task_get& event) { OnNewEvent(event); }
    void NewReportTaskComplete(const task_complete& event) { OnNewEvent(event); }
    void NewReportTaskRefresh(const task_refresh& event) { OnNewEvent(event); }
    void NewReportPayShow(const std::vector<pay_show>& events);
    void ReportGMToolOpen() { SendActivityStart("gmtool_open"); }
    void ReportGMLogOpen() { SendActivityStart("gmtool_showlog"); }
    void ReportGetDType() { SendActivityStart("GetDomain_illegal"); }
    void ReportLoginUserIDChange(const std::string& preUserId, const std::string& userId);
    void Reportclient_error(int errorId, const std::string& errorMsg);
    void ReportSaveUserData(const std::string& info);

    void OnCreated() override { InitReportManager(); }
    void OnUpdate() override;

private:
    void OnGamePause(const Values& args);
    void OnGameFocus(const Values& args);
    void OnExitLogic(const Values& args);

    // Counts for the game and, within a mode, for the mode too.
    void CountGameAndMode(const std::string& eventId);
    void CountLevel(const char* eventId, const char* firstEventId, int levelId);
    void CountLevelStart(int levelId);
    void CountLevelEnd(int levelId, bool isSuccess);
    void ReportDuration(const std::string& eventId, int seconds, const std::string& label);
    void SendStart();
    void OnGameTime(int step, int total);
    void OnModeTime(int step, int total);
    template<class T>
    void SendGuide(int guideId, std::vector<GuideCashData>& counts, const std::string& guideModule, int modeLevel);
    template<class T>
    void SendVideo(Text videoName, Text param1 = {}, Text param2 = {}) {
        T& event = GetNewReportJsonData<T>();
        Fill(event, videoName, param1, param2);
        OnNewEvent(event);
    }
    static void Fill(VideoReport& event, Text videoName, Text param1, Text param2);
    void SendActivityStart(const char* name);

    LevelReport levelReport_{*this};
    Timer gameTimer_{{this, &ReportManager::OnGameTime}}, modeTimer_{{this, &ReportManager::OnModeTime}};

    BOOST_DESCRIBE_CLASS(ReportManager, (Component), (), (), ())
};

}

#include "sdk/reports/LevelReport.hpp"
#include "framework/core/CLog.hpp"
#include "sdk/reports/EventReports.hpp"

namespace GameFramework {

using enum LevelReportState;

// Adds the mode and the time played.
template<class T>
void LevelReport::Send(T& event) {
    event.mode_name = AppSetting::reruRizaModelName;
    event._duration = TotalTime();
    reports_.OnNewEvent(event);
}

// For reports that the game doesn't fill in: they keep its last values.
template<class T>
T& LevelReport::LastOf() {
    T& event = reports_.GetNewReportJsonData<T>(false);
    event.mode_level = levelId_;
    return event;
}

void LevelReport::ReportError(const std::string& text) {
    auto& error = reports_.GetNewReportJsonData<login_nethttperror>();
    error.login_uid = text;
    reports_.NewReport_login_nethttperror(error);
}

bool LevelReport::CheckLvRunning() {
    if (state_ != LvRunning) ReportError("上报不合规：关卡未开始" + StateName());
    return state_ == LvRunning;
}

// The game keeps running under a notice or an advert that only takes the focus, so the level may end meanwhile.
bool LevelReport::CheckLvOn() { return IsOn() || CheckLvRunning(); }

void LevelReport::End(LevelReportState state) {
    levelTimer_.Pause();
    state_ = state;
}

void LevelReport::Start(game_start& event) {
    CLog::LogTagReport("上报关卡开始");
    if (state_ == LvRunning) levelTimer_.Pause();
    isGamePaused_ = false;
    levelTimer_.Start();
    state_ = LvRunning;
    levelId_ = event.mode_level.value_or(0);
    event.mode_name = AppSetting::reruRizaModelName;
    reports_.OnNewEvent(event);
}

void LevelReport::Progress(game_progress& event) {
    CLog::LogTagReport("上报关卡进度");
    if (CheckLvRunning()) Send(event);
}

void LevelReport::Foul(game_foul& event) {
    CLog::LogTagReport("上报关卡Foul");
    if (CheckLvRunning()) Send(event);
}

void LevelReport::Fail(game_fail& event) {
    CLog::LogTagReport("上报关卡失败");
    if (!CheckLvOn()) return;
    End(LvCanRevive);
    Send(event);
}

void LevelReport::Revive(game_revive& event) {
    CLog::LogTagReport("上报关卡复活");
    if (state_ != LvCanRevive) return ReportError("上报不合规：复活必须在失败上报后面");
    isGamePaused_ = false;
    ContinueLevel();
    Send(event);
}

void LevelReport::Complete(game_complete& event) {
    CLog::LogTagReport("上报关卡完成");
    if (!CheckLvOn()) return;
    End(LvNoStart);
    Send(event);
}

void LevelReport::GameDraw(game_draw& event) {
    CLog::LogTagReport("上报关卡平局");
    if (!CheckLvOn()) return;
    End(LvNoStart);
    Send(event);
}

void LevelReport::Skip(game_skip& event) {
    event._duration = 0;
    if (state_ == LvRunning) {
        End(LvNoStart);
        isGamePaused_ = false;
        event.mode_name = AppSetting::reruRizaModelName;
        event._duration = TotalTime();
    }
    reports_.OnNewEvent(event);
}

void LevelReport::Quit() {
    if (!IsOn()) return;
    CLog::LogTagReport("上报关卡离开");
    if (state_ != LvPause) Pause(LastOf<game_pause>());
    state_ = LvQuit;
}

void LevelReport::PauseByGame(game_pause& event) {
    isGamePaused_ = true;
    Pause(event);
}

void LevelReport::ContinueByGame(game_continue& event) {
    isGamePaused_ = false;
    Continue(event);
}

void LevelReport::Pause(game_pause& event) {
    CLog::LogTagReport("上报关卡暂停");
    if (!CheckLvRunning()) {
        isGamePaused_ = false;
        return;
    }
    End(LvPause);
    Send(event);
}

void LevelReport::Continue(game_continue& event) {
    CLog::LogTagReport("上报关卡继续");
    if (state_ != LvQuit && state_ != LvPause) return ReportError("上报不合规：继续上报 状态不对[" + StateName() + "]");
    ContinueLevel();
    Send(event);
}

void LevelReport::ContinueLevel() {
    state_ = LvRunning;
    levelTimer_.Continue();
}

void LevelReport::GamePause(bool paused) {
    if (isGamePaused_) return CLog::LogTagReport("游戏主动暂停了关卡，暂时屏蔽通用暂停功能");
    if (!IsOn()) return;
    if (paused)
        Pause(LastOf<game_pause>());
    else
        Continue(LastOf<game_continue>());
}

void LevelReport::GameFocus(bool focused) {
    if (!IsOn()) return;
    if (focused) {
        CLog::LogTagReport("m_LvReportState=" + StateName());
        CLog::LogTagReport("上报关卡前台");
        Send(LastOf<game_foreground>());
    } else {
        CLog::LogTagReport("上报关卡后台");
        Send(LastOf<game_background>());
    }
}

void LevelReport::Update() {
    if (state_ == LvRunning) levelTimer_.Update();
}

void LevelReport::Stop() {
    levelTimer_.Stop();
    state_ = LvNoStart;
}

void LevelReport::ReportGameLvTimes(int step, int) {
    auto& event = LastOf<level_gaming>();
    event.mode_name = AppSetting::reruRizaModelName;
    event._duration = step;
    reports_.OnNewEvent(event);
}

}

#pragma once
#include "sdk/reports/ReportEvents.hpp"
#include "sdk/reports/Timer.hpp"

namespace GameFramework {

class EventReports;

// From 100 up, a level is being played, so pauses and focus changes of the application affect it.
enum class LevelReportState { LvNoStart, LvCanRevive, LvQuit, TempNone = 100, LvRunning, LvPause };
BOOST_DESCRIBE_ENUM(LevelReportState, LvNoStart, LvCanRevive, LvQuit, TempNone, LvRunning, LvPause)

// Follows the current level, so that its reports come in a valid order and with the right times. A report that breaks
// the order isn't sent; an error report goes out instead.
//
//     LvNoStart - Start - LvRunning - Complete, GameDraw, Skip - LvNoStart
//     LvRunning - Fail - LvCanRevive - Revive - LvRunning
//     LvRunning - Pause - LvPause, or Quit - LvQuit; from both Continue - LvRunning
//     LvPause - Complete, GameDraw, Fail as above
class LevelReport {
public:
    explicit LevelReport(EventReports& reports) : reports_(reports) {}

    LevelReportState State() const { return state_; }
    int TotalTime() const { return levelTimer_.TotalTime(); }

    void Start(game_start& event);
    void Progress(game_progress& event);
    void Foul(game_foul& event);
    void Fail(game_fail& event);
    void Revive(game_revive& event);
    void Complete(game_complete& event);
    void GameDraw(game_draw& event);
    void Skip(game_skip& event);
    void Quit();

    // Pauses by the game itself. Until it continues, pauses of the application don't affect the level.
    void PauseByGame(game_pause& event);
    void ContinueByGame(game_continue& event);
    // Pauses by the application.
    void GamePause(bool paused);
    void GameFocus(bool focused);

    void Update();
    void Stop();

private:
    bool IsOn() const { return state_ > LevelReportState::TempNone; }
    std::string StateName() const { return Value(state_).ToText(); }
    bool CheckLvRunning();
    bool CheckLvOn();
    void ReportError(const std::string& text);
    void ReportGameLvTimes(int step, int total);
    void Pause(game_pause& event);
    void Continue(game_continue& event);
    void ContinueLevel();
    void End(LevelReportState state);
    template<class T>
    void Send(T& event);
    template<class T>
    T& LastOf();

    EventReports& reports_;
    Timer levelTimer_{[this](int step, int total) { ReportGameLvTimes(step, total); }};
    LevelReportState state_ = LevelReportState::LvNoStart;
    int levelId_ = 0;
    bool isGamePaused_ = false;
};

}

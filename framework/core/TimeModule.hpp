#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/Timers.hpp"
#include <array>
#include <map>

namespace GameFramework {

// The framework's clock and timers. Registering a timer returns an id for removing it, or -1 if there is no handler. A
// timer that is added by a handler of the same kind first runs in the next frame.
//
//     auto& time = GameFrameEntry::GetModule<TimeModule>();
//     int id = time.SetCountDown(60, {this, &Offer::OnOver}, {this, &Offer::OnSecond});
//     time.RemoveTime(id);
//
// Countdowns, deadlines and every-N handlers follow real time, even while the application is in the background. Loop
// and engine timers advance with the frames, and stop while the game isn't focused.
class TimeModule : public GameFrameModule {
public:
    using CompleteHandler = Callback<void(int id)>;
    // remaining is what is left of the countdown, in the handler's unit; 0 without a countdown.
    using EveryHandle = Callback<void(int id, int remaining)>;

    // Milliseconds of local time since the start date, adjusted to the server's time.
    double GetNowTime() const;
    // Whole seconds of local time, without that adjustment.
    int GetNowTimeInt() const { return static_cast<int>(GetNowTimeLong()); }
    std::int64_t GetNowTimeLong() const;
    // Milliseconds.
    double RealtimeSinceStartup() const;
    // When tomorrow and the day after begin, in seconds as GetNowTimeInt counts them.
    static int GetToDayZeroTime();
    static int GetNextDayTwoTime();
    // Sets the start date. Init resets it to DefaultStart.
    static void SetStartTime(int year, int month, int day) { start_ = Date(year, month, day); }
    void SetServerTime(double serverSeconds);
    // Unix time 0 in a time zone eight hours ahead of UTC.
    static inline const Date DefaultStart{1970, 1, 1, 8};

    int SetCountDown(int seconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    int SetCountDownByMillisecond(int milliseconds, CompleteHandler onComplete, EveryHandle onTick = {});
    // These end at an absolute time, as GetNowTime counts it.
    int SetDeadLine(int seconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    int SetDeadLineMs(double milliseconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    int SetDeadLineStr(std::string_view seconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    // Called at most once a frame, however late it is. The first tick after Init comes at once, except for minutes.
    int SetEverySecond(EveryHandle handle, int seconds = 1);
    int SetEveryMilliSecond(EveryHandle handle, int milliseconds = 1);
    int SetEveryMinute(EveryHandle handle, int minutes = 1);
    void RemoveTime(int id);

    // With useGamePause, pausing the game ends the current step early. RemoveLoopTimer and PauseLoopTimer pass the
    // whole seconds of the current step to their callback; GetLoopTimerValue returns the total of all steps.
    int AddLoopTimer(int stepSeconds, bool useGamePause, Callback<void(int)> onStep, bool play = true,
                     bool useTimeScale = false);
    int AddLoopTimer(int stepSeconds, Callback<void(int)> onStep, bool play = true, bool useTimeScale = false);
    int AddLoopTimer(float stepSeconds, bool useGamePause, bool useTimeScale, bool play, Callback<void(float)> onStep);
    void RemoveLoopTimer(int id, Callback<void(int)> onRemoved = {});
    void PauseLoopTimer(int id, Callback<void(int)> onPaused = {});
    void PlayLoopTimer(int id);
    void ResetLoopTimer(int id, bool resetTotal = true);
    int GetLoopTimerValue(int id) const;

    int AddEngineTimer(float seconds, bool useScaledTime, Action onComplete, Callback<void(float elapsed)> onTick = {},
                       Action onSecond = {});
    int AddEngineEverySecondTimer(bool useScaledTime, Action onSecond);
    int AddEngineEveryMinuteTimer(bool useScaledTime, Action onMinute);
    void RemoveEngineTimer(int id);

    int Priority() const override { return ModulePriority::TimeModule; }
    void Init() override;
    void Start() override;
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

private:
    struct CountDown {
        CompleteHandler onComplete;
        double end;
        bool absolute;
    };
    // The handlers for one unit of time.
    struct EveryTable {
        double unit;
        double last = 0; // when they were last called
        std::vector<std::shared_ptr<EveryTimer>> timers;
    };
    enum Unit { Second, Millisecond, Minute };

    int AddCountDown(CountDown countDown, Unit unit, EveryHandle onTick);
    int AddEvery(Unit unit, EveryHandle handle, int period);
    int AddEngineTimer(TimedCall timer);
    std::shared_ptr<LoopTimer> FindLoopTimer(int id, const char* operation) const;
    double FollowClock();
    void EndCountDowns(double now);
    void CallEvery(EveryTable& table, double now);
    void OnGamePause(const Values& args);
    void OnGameFocus(const Values& args);

    static inline Date start_ = DefaultStart;
    static inline double serverOffset_ = 0;
    static inline bool serverTimeSet_ = false;

    bool running_ = true;
    int lastId_ = 0;
    double lastNow_ = 0;
    std::map<int, CountDown> countDowns_;
    std::array<EveryTable, 3> every_{{{1000}, {1}, {60'000}}};
    std::vector<std::shared_ptr<LoopTimer>> loopTimers_;
    std::vector<std::shared_ptr<TimedCall>> engineTimers_;
};

}

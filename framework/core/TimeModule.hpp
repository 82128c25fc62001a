#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/Timers.hpp"
#include <array>
#include <map>

namespace GameFramework {

// The framework's clock and its timers. Each registration answers an id for its removal, or -1 when it got nothing to
// call. Whatever a handler adds is first looked at in the next frame.
//
//     auto& time = GameFrameEntry::GetModule<TimeModule>();
//     int id = time.SetCountDown(60, {this, &Offer::OnOver}, {this, &Offer::OnSecond});
//     time.RemoveTime(id);
//
// Countdowns, deadlines and every-N handlers follow the clock on the wall, even while the application is away. Loop and
// engine timers follow the frames and stand without the focus.
class TimeModule : public GameFrameModule {
public:
    using CompleteHandler = Callback<void(int id)>;
    // The rest of the countdown in the handler's unit; 0 without a countdown.
    using EveryHandle = Callback<void(int id, int remaining)>;

    // Milliseconds from the start of the clock to now by the player's calendar, moved to the server's time.
    double GetNowTime() const;
    // Whole seconds, by the player's calendar alone.
    int GetNowTimeInt() const { return static_cast<int>(GetNowTimeLong()); }
    std::int64_t GetNowTimeLong() const;
    // Milliseconds.
    double RealtimeSinceStartup() const;
    // When the next day begins, and the day after it, in seconds of GetNowTimeInt.
    static int GetToDayZeroTime();
    static int GetNextDayTwoTime();
    // The clock starts at DefaultStart unless it is set, which Init undoes.
    static void SetStartTime(int year, int month, int day) { start_ = Date(year, month, day); }
    void SetServerTime(double serverSeconds);
    // Where a calendar eight hours ahead of universal time reads Unix time 0.
    static inline const Date DefaultStart{1970, 1, 1, 8};

    int SetCountDown(int seconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    int SetCountDownByMillisecond(int milliseconds, CompleteHandler onComplete, EveryHandle onTick = {});
    // At a time of GetNowTime.
    int SetDeadLine(int seconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    int SetDeadLineMs(double milliseconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    int SetDeadLineStr(std::string_view seconds, CompleteHandler onComplete, EveryHandle onSecond = {});
    // At most once a frame, however much time has passed. The first one after Init comes at once.
    int SetEverySecond(EveryHandle handle, int seconds = 1);
    int SetEveryMilliSecond(EveryHandle handle, int milliseconds = 1);
    int SetEveryMinute(EveryHandle handle, int minutes = 1);
    void RemoveTime(int id);

    // With useGamePause a pause of the game ends the running step early. The callbacks of RemoveLoopTimer and
    // PauseLoopTimer get the whole seconds of the running step, GetLoopTimerValue answers those of all steps.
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
    // The handlers of one unit of time.
    struct EveryTable {
        double unit;
        double last = 0; // when they were called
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

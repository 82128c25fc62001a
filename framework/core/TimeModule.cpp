#include "framework/core/TimeModule.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/MsgDispatcher.hpp"

namespace GameFramework {
namespace {

template<class Timers>
void Remove(Timers& timers, int id) {
    std::erase_if(timers, [=](const auto& timer) { return timer->id == id; });
}

// A handler that throws doesn't stop the timers behind it.
constexpr const char* Handler = "The handler of a timer";

}

double TimeModule::GetNowTime() const { return static_cast<double>(LocalNow() - start_) + serverOffset_; }
std::int64_t TimeModule::GetNowTimeLong() const { return (LocalNow() - start_) / 1000; }
double TimeModule::RealtimeSinceStartup() const { return engine::Time().UnscaledTime() * 1000; }

int TimeModule::GetToDayZeroTime() { return static_cast<int>((LocalNow().Midnight().AddDays(1) - start_) / 1000); }
int TimeModule::GetNextDayTwoTime() { return static_cast<int>((LocalNow().Midnight().AddDays(2) - start_) / 1000); }

void TimeModule::SetServerTime(double serverSeconds) {
    if (!std::exchange(serverTimeSet_, true)) every_[Second].last = 0;
    serverOffset_ = serverSeconds * 1000 - static_cast<double>(LocalNow() - start_);
}

int TimeModule::AddCountDown(CountDown countDown, Unit unit, EveryHandle onTick) {
    if (!countDown.onComplete) return -1;
    countDowns_[++lastId_] = std::move(countDown);
    if (onTick) every_[unit].timers.push_back(std::make_shared<EveryTimer>(lastId_, std::move(onTick), 1));
    return lastId_;
}
int TimeModule::SetCountDown(int seconds, CompleteHandler onComplete, EveryHandle onSecond) {
    return AddCountDown({onComplete, FollowClock() + seconds * 1000.0, false}, Second, onSecond);
}
int TimeModule::SetCountDownByMillisecond(int milliseconds, CompleteHandler onComplete, EveryHandle onTick) {
    return AddCountDown({onComplete, FollowClock() + milliseconds, false}, Millisecond, onTick);
}
int TimeModule::SetDeadLineMs(double milliseconds, CompleteHandler onComplete, EveryHandle onSecond) {
    return AddCountDown({onComplete, milliseconds, true}, Second, onSecond);
}
int TimeModule::SetDeadLine(int seconds, CompleteHandler onComplete, EveryHandle onSecond) {
    return SetDeadLineMs(seconds * 1000.0, onComplete, onSecond);
}
int TimeModule::SetDeadLineStr(std::string_view seconds, CompleteHandler onComplete, EveryHandle onSecond) {
    std::optional<double> time = ParseDouble(seconds);
    if (!time) throw GameFrameworkException("This is no time: " + std::string(seconds));
    return SetDeadLineMs(*time * 1000, onComplete, onSecond);
}

int TimeModule::AddEvery(Unit unit, EveryHandle handle, int period) {
    if (!handle) return -1;
    every_[unit].timers.push_back(std::make_shared<EveryTimer>(++lastId_, std::move(handle), period));
    return lastId_;
}
int TimeModule::SetEverySecond(EveryHandle handle, int seconds) { return AddEvery(Second, handle, seconds); }
int TimeModule::SetEveryMilliSecond(EveryHandle handle, int milliseconds) {
    return AddEvery(Millisecond, handle, milliseconds);
}
int TimeModule::SetEveryMinute(EveryHandle handle, int minutes) {
    // The first handler starts the minute.
    if (every_[Minute].timers.empty()) every_[Minute].last = FollowClock();
    return AddEvery(Minute, handle, minutes);
}

void TimeModule::RemoveTime(int id) {
    countDowns_.erase(id);
    for (EveryTable& table : every_) Remove(table.timers, id);
}

int TimeModule::AddLoopTimer(float stepSeconds, bool useGamePause, bool useTimeScale, bool play,
                             Callback<void(float)> onStep) {
    LoopTimer timer{++lastId_, stepSeconds, useTimeScale, useGamePause, std::move(onStep)};
    timer.paused = !play;
    CLog::Log("当前循环计时器个数：" + std::to_string(loopTimers_.size()));
    loopTimers_.push_back(std::make_shared<LoopTimer>(std::move(timer)));
    return lastId_;
}
int TimeModule::AddLoopTimer(int stepSeconds, bool useGamePause, Callback<void(int)> onStep, bool play,
                             bool useTimeScale) {
    return AddLoopTimer(static_cast<float>(stepSeconds), useGamePause, useTimeScale, play,
                        [onStep](float step) { onStep(static_cast<int>(step)); });
}
int TimeModule::AddLoopTimer(int stepSeconds, Callback<void(int)> onStep, bool play, bool useTimeScale) {
    return AddLoopTimer(stepSeconds, false, onStep, play, useTimeScale);
}

std::shared_ptr<LoopTimer> TimeModule::FindLoopTimer(int id, const char* operation) const {
    for (const auto& timer : loopTimers_)
        if (timer->id == id) return timer;
    CLog::Warning(Format("{0}，未找到对应ID[{1}]的数据类", operation, id));
    return nullptr;
}
void TimeModule::RemoveLoopTimer(int id, Callback<void(int)> onRemoved) {
    auto timer = FindLoopTimer(id, "RemoveLoopTimer");
    if (!timer) return;
    Remove(loopTimers_, id);
    onRemoved(static_cast<int>(timer->current));
}
void TimeModule::PauseLoopTimer(int id, Callback<void(int)> onPaused) {
    auto timer = FindLoopTimer(id, "PauseLoopTimer");
    if (!timer) return;
    timer->paused = true;
    onPaused(static_cast<int>(timer->current));
}
void TimeModule::PlayLoopTimer(int id) {
    if (auto timer = FindLoopTimer(id, "PlayLoopTimer错误")) timer->paused = false;
}
void TimeModule::ResetLoopTimer(int id, bool resetTotal) {
    auto timer = FindLoopTimer(id, "ResetLoopTimer");
    if (!timer) return;
    timer->current = 0;
    if (resetTotal) timer->total = 0;
}
int TimeModule::GetLoopTimerValue(int id) const {
    auto timer = FindLoopTimer(id, "GetLoopTimerValue");
    return timer ? static_cast<int>(timer->total) : 0;
}

int TimeModule::AddEngineTimer(TimedCall timer) {
    engineTimers_.push_back(std::make_shared<TimedCall>(std::move(timer)));
    return engineTimers_.back()->id;
}
int TimeModule::AddEngineTimer(float seconds, bool useScaledTime, Action onComplete, Callback<void(float)> onTick,
                               Action onSecond) {
    ++lastId_;
    if (onSecond) AddEngineTimer({lastId_, 1, useScaledTime, true, onSecond});
    return AddEngineTimer({lastId_, seconds, useScaledTime, false, onComplete, onTick});
}
int TimeModule::AddEngineEverySecondTimer(bool useScaledTime, Action onSecond) {
    return AddEngineTimer({++lastId_, 1, useScaledTime, true, onSecond});
}
int TimeModule::AddEngineEveryMinuteTimer(bool useScaledTime, Action onMinute) {
    return AddEngineTimer({++lastId_, 60, useScaledTime, true, onMinute});
}
void TimeModule::RemoveEngineTimer(int id) { Remove(engineTimers_, id); }

void TimeModule::Init() {
    start_ = DefaultStart;
    FinishInit();
}

void TimeModule::Start() {
    MsgDispatcher::AddEventListener(GlobalEventType::NewGamePause, {this, &TimeModule::OnGamePause});
    MsgDispatcher::AddEventListener(GlobalEventType::GameFocus, {this, &TimeModule::OnGameFocus});
}

void TimeModule::Update(float elapseSeconds, float realElapseSeconds) {
    double now = FollowClock();
    EndCountDowns(now);
    for (EveryTable& table : every_) CallEvery(table, now);

    if (!running_) return;
    TimerFrame frame{elapseSeconds, realElapseSeconds};
    auto loopTimers = loopTimers_;
    for (const auto& timer : loopTimers) timer->Advance(frame);
    for (const auto& timer : loopTimers) Guarded(Handler, [&] { timer->Check(); });

    for (const auto& timer : std::vector(engineTimers_)) {
        Guarded(Handler, [&] { timer->Advance(frame); });
        // This also removes its handler for each second.
        if (timer->isComplete) RemoveEngineTimer(timer->id);
    }
}

// If the clock is set back, running countdowns keep their length, but deadlines follow the new time.
double TimeModule::FollowClock() {
    double now = GetNowTime(), step = std::exchange(lastNow_, now) - now;
    if (step <= 0) return now;
    for (auto& [id, countDown] : countDowns_)
        if (!countDown.absolute) countDown.end -= step;
    for (EveryTable& table : every_) table.last -= step;
    return now;
}

void TimeModule::EndCountDowns(double now) {
    std::vector<int> due;
    for (const auto& [id, countDown] : countDowns_)
        if (now >= countDown.end) due.push_back(id);
    for (int id : due) {
        // An earlier handler may have removed it.
        auto found = countDowns_.find(id);
        if (found == countDowns_.end()) continue;
        CompleteHandler onComplete = found->second.onComplete;
        RemoveTime(id);
        Guarded(Handler, [&] { onComplete(id); });
    }
}

void TimeModule::CallEvery(EveryTable& table, double now) {
    double passed = now - table.last;
    if (passed < table.unit) return;
    table.last = now;
    for (const auto& timer : std::vector(table.timers)) {
        auto countDown = countDowns_.find(timer->id);
        double remaining = countDown == countDowns_.end() ? 0 : (countDown->second.end - now) / table.unit;
        Guarded(Handler, [&] { timer->Call(Truncate<int>(remaining), passed / table.unit); });
    }
}

void TimeModule::OnGamePause(const Values& args) {
    if (!args[0].ToBool()) return;
    for (const auto& timer : std::vector(loopTimers_)) Guarded(Handler, [&] { timer->GamePause(); });
}

void TimeModule::OnGameFocus(const Values& args) { running_ = args[0].ToBool(); }

void TimeModule::Shutdown() {
    MsgDispatcher::RemoveEventListener(GlobalEventType::NewGamePause, {this, &TimeModule::OnGamePause});
    MsgDispatcher::RemoveEventListener(GlobalEventType::GameFocus, {this, &TimeModule::OnGameFocus});
    countDowns_.clear();
    for (EveryTable& table : every_) table = {table.unit};
    loopTimers_.clear();
    engineTimers_.clear();
    lastId_ = 0;
    IsInit = false;
}

}

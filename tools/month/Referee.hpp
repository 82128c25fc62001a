#pragma once
#include "engine/base/Callback.hpp"
#include "engine/base/Log.hpp"
#include "engine/time/Routine.hpp"
#include "tools/month/Ledger.hpp"
#include "tools/month/Today.hpp"
#include <deque>

// Watches the games while they are played. At the first error, negative amount or dead end, it prints what is wrong and
// what the player did before, and exits with 1.
class Referee : public engine::RoutineHost {
public:
    ~Referee() override;
    // Call this before the game starts, so that its start is watched, too.
    void Listen();
    // Call this once the game runs.
    void Start() { StartRoutine(Watch()); }

    // What the player does now.
    void Note(std::string action);
    // The player is about to tap something several times at once: it may pay only once.
    void ExpectOnce();
    void ClockMoved() { ledger_.ClockMoved(), today_.ClockMoved(); }
    void Fail(const std::string& what);
    // The player ends the game.
    void Finish();
    int Frames() const { return frames_; }

private:
    // The longest time, in seconds, in which no level begins or ends, and in which nothing can be tapped.
    static constexpr float DeadEnd = 900, DeadScreen = 60;

    engine::Routine Watch();
    void OnLog(const engine::LogLine& line);
    void CheckPayments();
    void CheckScreen(float seconds);

    Ledger ledger_;
    Today today_;
    Amounts amounts_;
    int paidTasks_ = 0;
    double hastyUntil_ = 0;
    std::vector<std::pair<int, std::int64_t>> payments_; // what hasty taps have brought, and how much
    engine::Token listener_{};
    std::deque<std::string> actions_;
    float deadSeconds_ = 0; // since something could be tapped
    bool failed_ = false;
    int frames_ = 0;
};

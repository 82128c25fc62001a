#pragma once
#include "common/statistics/StatisticsEvent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Saved counters of what the player has done. Tasks, achievements and activities wait for them:
//
//     GameStatisticsExpansion::AddEventCount(StatisticsEvent::Lv, 1);
//     bool isReached = GameStatisticsExpansion::GameValue(StatisticsEvent::Lv) >= 10;
//     CommonMsgDispatcher::AddEventListener(GameStatisticsExpansion::MessageKey(StatisticsEvent::Lv), handler);
//
// A counter has its own count and, separately, counts by item. Each change is sent on CommonMsgDispatcher at once: the
// difference as int64, the item as int if there is one, and the message's name.
class GameStatisticsExpansion {
public:
    using ValueFunc = Callback<std::int64_t(const Values&)>;

    static void AddEventCount(int id, std::int64_t amount);
    static void AddEventCount(int id, int itemId, std::int64_t amount);
    // Setting a counter to 0 also drops its counts by item.
    static void SetEventCount(int id, std::int64_t value);
    static void SetEventCount(int id, int itemId, std::int64_t value);
    static void ResetEventCount(int id);
    static std::int64_t EventCount(int id);
    // Returns the counter's own count if it has none by item.
    static std::int64_t EventCount(int id, int itemId);

    // The value to compare conditions with: from the registered function or, without one, from the counter. If the only
    // argument is a number, it is the item.
    static std::int64_t GameValue(int id, const Values& args = {});
    // The time to compare date conditions with.
    static std::int64_t Now() { return GameValue(StatisticsEvent::Date); }
    // An id keeps its first function.
    static void RegisteredValueFunc(int id, ValueFunc func);

    // The name of the message for each change: "10902"
    static const std::string& MessageKey(int id);
};

}

#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/statistics/GameStatisticsControl.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include <unordered_map>

namespace GameFramework {
namespace {

// Calls the manager, if the statistics have been started.
template<class Call>
auto Use(int id, Call call) {
    Ref<GameStatisticsManager> manager = GameStatisticsControl::I().manager;
    if (manager) return call(*manager);
    CLog::Warning("The statistics have not been started", id);
    return decltype(call(*manager))();
}

}

void GameStatisticsExpansion::AddEventCount(int id, std::int64_t amount) {
    Use(id, [&](GameStatisticsManager& manager) { manager.AddEventCount(id, amount); });
}
void GameStatisticsExpansion::AddEventCount(int id, int itemId, std::int64_t amount) {
    Use(id, [&](GameStatisticsManager& manager) { manager.AddEventCount(id, itemId, amount); });
}
void GameStatisticsExpansion::SetEventCount(int id, std::int64_t value) {
    Use(id, [&](GameStatisticsManager& manager) { manager.SetEventCount(id, value); });
}
void GameStatisticsExpansion::SetEventCount(int id, int itemId, std::int64_t value) {
    Use(id, [&](GameStatisticsManager& manager) { manager.SetEventCount(id, itemId, value); });
}
void GameStatisticsExpansion::ResetEventCount(int id) {
    Use(id, [&](GameStatisticsManager& manager) { manager.ResetEventCount(id); });
}
std::int64_t GameStatisticsExpansion::EventCount(int id) {
    return Use(id, [&](GameStatisticsManager& manager) { return manager.GetEventCount(id); });
}
std::int64_t GameStatisticsExpansion::EventCount(int id, int itemId) {
    return Use(id, [&](GameStatisticsManager& manager) { return manager.GetEventCount(id, itemId); });
}

void GameStatisticsExpansion::RegisteredValueFunc(int id, ValueFunc func) {
    GameStatisticsControl::I().valueFuncs.Add(id, std::move(func));
}

std::int64_t GameStatisticsExpansion::GameValue(int id, const Values& args) {
    if (const ValueFunc* found = GameStatisticsControl::I().valueFuncs.Find(id)) {
        ValueFunc func = *found; // it may end the statistics
        return func(args);
    }
    if (args.empty()) return EventCount(id);
    std::optional<int> itemId = ParseInt(args[0].ToText());
    if (args.size() > 1 || !itemId) {
        CLog::Error("未注册GameValue函数，无法传入参数");
        return 0;
    }
    return *itemId == 0 ? EventCount(id) : EventCount(id, *itemId);
}

const std::string& GameStatisticsExpansion::MessageKey(int id) {
    static std::unordered_map<int, std::string> names;
    std::string& name = names[id];
    if (name.empty()) name = std::to_string(id);
    return name;
}

}

#pragma once
#include <cstdint>
#include <map>
#include <string>

// The state of the games, for tools that watch them.

enum class RunningGame { None, Main, Second };
RunningGame WhoRuns();

bool IsHome(); // whether the main game shows its home screen
// Changes whenever a level or a round begins or ends.
std::string Stage();
// What the player can spend, by the goods' ids.
using Amounts = std::map<int, std::int64_t>;
Amounts CurrentAmounts();
// How many tasks and achievements have paid their reward.
int PaidTasks();
// What the player may take once a day: each number grows when its reward is taken.
std::map<std::string, std::int64_t> DailyRewards();
// "level 12  gold 300  diamonds 45"
std::string Wealth();

// All that the player of the running game owns, and which rewards were taken for it, on one line. In a save the two
// must match.
std::string Books();

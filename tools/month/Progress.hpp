#pragma once
#include <cstdint>
#include <map>
#include <string>

// Where the games stand, for those who watch.

enum class RunningGame { None, Main, Second };
RunningGame WhoRuns();

bool IsHome(); // of the main game
// Changes whenever a level or a round begins or ends.
std::string Stage();
// What the player can spend, by the ids of the goods.
using Amounts = std::map<int, std::int64_t>;
Amounts CurrentAmounts();
// How many tasks and achievements have paid their reward.
int PaidTasks();
// What the player may take once a day: each of these numbers grows when he does.
std::map<std::string, std::int64_t> DailyRewards();
// "level 12  gold 300  diamonds 45"
std::string Wealth();

// All that the player of the running game owns, and which rewards he has taken for it: one line. In a save both belong
// together.
std::string Books();

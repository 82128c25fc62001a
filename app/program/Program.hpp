#pragma once
#include <functional>

// Starts the program with both games: the game itself, and the tools that play it. `started` runs once the launcher is there;
// to begin with the second game, it sets GlobalData::ReruRizaMainGame. Answers the exit code.
int RunGames(int argc, char** argv, const std::function<void()>& started = {});

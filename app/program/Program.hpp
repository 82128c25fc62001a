#pragma once
#include <functional>

// Starts the program with both games, for the game itself and for the tools that play it. `started` is called once the
// launcher exists; to begin with the second game, it sets GlobalData::ReruRizaMainGame. Returns the exit code.
int RunGames(int argc, char** argv, const std::function<void()>& started = {});

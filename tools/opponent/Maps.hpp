#pragma once
#include "game/battle/level/LevelInfoCfg.hpp"
#include <vector>

using Map = Proj_vekt::LevelInfoCfg;

// The arena's maps: those that the opponent is trained on, and every third one, which it never sees before its test.
std::vector<Map> TrainingMaps();
std::vector<Map> TestMaps();
// One that nobody has drawn: from three to six towers, and the same ones again on the other side.
Map RandomMap();

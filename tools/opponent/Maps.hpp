#pragma once
#include "game/battle/level/LevelInfoCfg.hpp"
#include <vector>

using Map = Proj_vekt::LevelInfoCfg;

// The arena's maps: those that the opponent is trained on, and every third one, which is kept for its test.
std::vector<Map> TrainingMaps();
std::vector<Map> TestMaps();
// A random map: three to six towers, mirrored on the other side.
Map RandomMap();

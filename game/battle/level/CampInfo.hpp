#pragma once
#include "engine/base/Math.hpp"

namespace Proj_vekt {

// How a camp stood at the last recount.
struct CampInfo {
    bool IsActive = false;
    int Index = -1; // 0: the player, 9: neutral towers, else 1, 2, 3 in the order of their first towers
    int CampID = -1;
    engine::Color CampColor;
    int towerNum = 0, SumScore = 0;

    void Init(int index, int campId, engine::Color color) { *this = {true, index, campId, color}; }
    void Clear() { *this = {.CampColor = CampColor}; }
};

}

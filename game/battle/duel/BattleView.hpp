#pragma once
#include "game/battle/duel/ActionNetwork.hpp"
#include <map>

namespace Proj_vekt {

class Tower;
class WayLine;

// The battle as one camp's network sees it now. It doesn't depend on the order of towers or lines, so it suits any map.
class BattleView {
public:
    BattleView(int camp, float seconds);

    ActionNetwork::Inputs DoNothing() const;
    // `from` begins to send along the line. `fresh` is 1 if the line was changed just now, 0 if that was long ago.
    ActionNetwork::Inputs Draw(const WayLine& line, const Tower& from, float fresh) const;
    ActionNetwork::Inputs Cut(const WayLine& line, const Tower& from, float fresh) const;

private:
    // What is going on around a tower. The foe is the other player; neutral towers send nobody.
    struct Surroundings {
        float ownComing = 0, foeComing = 0;                               // troops on the way to it
        float ownRate = 0, foeRate = 0;                                   // sent to it per second
        float foeTowers = 0, ownTowers = 0, foeTroops = 0, ownTroops = 0; // in sight
        int front = 9; // lines between it and a tower that isn't the camp's own
    };
    ActionNetwork::Inputs Look(const WayLine& line, const Tower& from, bool cut, float fresh) const;
    void AddLine(const WayLine& line);
    void MeasureFront();

    int camp_;
    std::map<const Tower*, Surroundings> around_;
    float troopBalance_ = 0, towerBalance_ = 0, neutralShare_ = 0, time_ = 0;
};

}

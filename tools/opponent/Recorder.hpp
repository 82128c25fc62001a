#pragma once
#include "tools/opponent/Duel.hpp"
#include "tools/opponent/Experience.hpp"

// Records what an opponent decides in one battle, and how that is rewarded.
class Recorder {
public:
    explicit Recorder(Proj_vekt::PlayerAI& agent);
    Numbers End(Outcome outcome);

private:
    void Add(const Proj_vekt::PlayerAI::Decision& decision);

    Proj_vekt::PlayerAI& agent_;
    Experience experience_;
    int decisions_ = 0;
    float worth_ = 0; // of the situation at the last decision
    float due_ = 0;   // what the last decision costs
};

#include "tools/opponent/Recorder.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"

using namespace engine;
using namespace Proj_vekt;

namespace {

// What a camp has.
struct Strength {
    float troops = 0, towers = 0, grades = 0, rate = 0, marching = 0;
};

float Balance(float own, float other) { return (own - other) / (own + other + 1); }

struct Situation {
    Experience::Standing standing;
    float worth; // for this camp; 0 when both are alike
};

Situation Look(int camp, float seconds) {
    Strength own, other;
    float neutral = 0;
    for (const Own<Tower>& tower : LevelControl::I().list_tower) {
        if (!tower->IsActive()) continue;
        if (tower->CampID() == 0) {
            ++neutral;
            continue;
        }
        Strength& side = tower->CampID() == camp ? own : other;
        side.troops += static_cast<float>(tower->Score());
        ++side.towers;
        side.grades += static_cast<float>(tower->grade() + 1);
        if (tower->SpawnTime() > 0) side.rate += static_cast<float>(tower->CurLineNum()) / tower->SpawnTime();
    }
    for (const Own<Soldier>& soldier : WayLineControl::I().GetAllSoldiers_campid(-1))
        ++(soldier->CampID == camp ? own : other).marching;
    const float towers = own.towers + other.towers + neutral;
    const float troops = Balance(own.troops, other.troops), grades = Balance(own.grades, other.grades),
                rate = Balance(own.rate, other.rate);
    return {{troops, (own.towers - other.towers) / towers, neutral / towers, seconds / 100, grades, rate,
             (own.marching - other.marching) / 20, own.troops / 200, other.troops / 200, own.towers / towers,
             other.towers / towers, Balance(own.marching, other.marching)},
            troops + grades + rate};
}

}

Recorder::Recorder(PlayerAI& agent) : agent_(agent) {
    agent.onDecision = [this](const PlayerAI::Decision& decision) { Add(decision); };
}

void Recorder::Add(const PlayerAI::Decision& decision) {
    constexpr float Progress = 0.3f; // in proportion to the victory
    constexpr float Fidgeting = 0.02f;
    const Situation now = Look(agent_.agentCampId, agent_.decisionSeconds * static_cast<float>(decisions_++));
    experience_.Add(now.standing, decision.choices, decision.taken, decision.chance,
                    Progress * (now.worth - worth_) - due_);
    worth_ = now.worth;
    due_ = Fidgeting * decision.choices[decision.taken][ActionNetwork::Fresh];
}

Numbers Recorder::End(Outcome outcome) {
    constexpr float Victory = 100; // as PlayerAI counts it
    const Outcome victory = agent_.agentCampId == 1 ? Outcome::FirstWins : Outcome::SecondWins;
    if (outcome == victory)
        agent_.Victory();
    else if (outcome != Outcome::Endless)
        agent_.Defeat();
    experience_.Add({}, {}, 0, 1, agent_.reward / Victory - due_);
    return std::move(experience_.numbers);
}

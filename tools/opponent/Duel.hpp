#pragma once
#include "game/battle/commanders/AgentSkillUse.hpp"
#include "game/battle/commanders/CommanderBase.hpp"
#include "game/battle/duel/PlayerAI.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "tools/levels/Player.hpp"
#include "tools/opponent/Maps.hpp"

constexpr int TopGrade = 1;        // of AgentGradeConfig
constexpr int StrongestRules = 10; // of AIConfig

// Plays for one camp of a duel.
class Side {
public:
    virtual ~Side() = default;
    // Called when the field is ready and nobody has moved yet.
    virtual void Begin() {}
    virtual void Step(float seconds) = 0;
    // Using skills makes the opponents of the next battle slower.
    virtual bool UsesSkills() const { return false; }
};

// An opponent of the arena, with the commander and the skills of its grade.
class AgentSide : public Side {
public:
    AgentSide(int camp, const Proj_vekt::ActionNetwork& network, int grade);
    ~AgentSide() override;
    void Begin() override;
    void Step(float seconds) override;
    const engine::Ref<Proj_vekt::PlayerAI> agent;

private:
    const Proj_vekt::AgentGradeConfig& grade_;
    engine::Own<Proj_vekt::CommanderBase> commander_;
    std::array<Proj_vekt::AgentSkillUse, 3> skills_;
};

// A camp that plays by a row of AIConfig.
class RuleSide : public Side {
public:
    explicit RuleSide(int row) { camp_.Init(1, row); }
    void Step(float seconds) override { camp_.Updata(seconds); }

private:
    Proj_vekt::AICamp camp_;
};

// A scripted player, who uses one skill once in each battle, or none.
class PersonSide : public Side {
public:
    PersonSide(const PlayerSkill& skill, bool usesSkills) : player_(skill), usesSkills_(usesSkills) {}
    void Begin() override;
    void Step(float seconds) override;
    bool UsesSkills() const override { return usesSkills_; }

private:
    Player player_;
    const bool usesSkills_;
    bool hasUsed_ = false;
    float time_ = 0;
};

// Battles of the arena without screens, waits and adverts, as fast as the machine can play them. The game starts as
// usual; after TakeArena nobody else can play in it.
engine::Routine TakeArena();
enum class Outcome { FirstWins, SecondWins, Endless };
Outcome PlayDuel(const Map& map, Side& first, Side& second);

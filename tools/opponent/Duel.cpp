#include "tools/opponent/Duel.hpp"
#include "engine/base/Random.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"

using namespace engine;
using namespace Proj_vekt;
using State = Constant::PlayStateEnum;

AgentSide::AgentSide(int camp, const ActionNetwork& network, int grade)
    : agent(NewObject("Agent")->Add<PlayerAI>()), grade_(*GameModule::Config().dicAgentGrade.Find(grade)) {
    agent->agentCampId = camp;
    agent->SetNetwork(network);
}
AgentSide::~AgentSide() { Destroy(&agent->Node()); }

namespace {

Own<CommanderBase> AnyCommander(int camp) {
    const int id = TheRandom().Range(1, 7);
    Own<CommanderBase> commander = CommanderBase::Create(id);
    commander->Init(id, camp);
    SkillControl& control = SkillControl::I();
    if (camp == Constant::Global::PlayCampID)
        control.commanderSkill = commander;
    else
        control.opponent = commander;
    return commander;
}

// A skill of the player's side hits the tower that was aimed at.
void AimAnywhere() {
    SkillControl& control = SkillControl::I();
    const Ref<SkillBase> aimed = control.commanderSkill->GetSkill(3);
    LevelControl::Towers towers = LevelControl::I().GetOtherTower(0);
    std::erase_if(towers, [&](Tower* tower) { return !AimedSkill::IsTarget(aimed->targetType, *tower); });
    if (!towers.empty()) control.TargetTower = RandomHelper::Random(towers);
}

}

void AgentSide::Begin() {
    const int camp = agent->agentCampId;
    commander_ = AnyCommander(camp);
    for (int i = 0; i < 3; ++i)
        skills_[i].Init(i + 1, camp, *GameModule::Config().dicAgentSkillUse.Find(grade_.SkillUseId));
}

void AgentSide::Step(float seconds) {
    if (agent->agentCampId == Constant::Global::PlayCampID) AimAnywhere();
    for (AgentSkillUse& skill : skills_) skill.Updata(seconds);
    PVPController::I().actionRate = static_cast<float>(grade_.ActionRate);
    agent->Step(seconds);
}

void PersonSide::Begin() { AnyCommander(Constant::Global::PlayCampID); }

void PersonSide::Step(float seconds) {
    constexpr float SkillSecond = 12;
    player_.Update(seconds);
    if (!usesSkills_ || hasUsed_ || (time_ += seconds) < SkillSecond) return;
    const Ref<SkillBase> skill = SkillControl::I().commanderSkill->GetSkill(TheRandom().Range(1, 4));
    hasUsed_ = Player::UseSkill(skill->type);
}

Routine TakeArena() {
    constexpr int Level = 40; // of a player who knows the arena
    co_await Until([] { return LevelControl::I().CurPlayState == State::StartUI; });
    LevelControl::I().SetCurLevel(Level);
    // With ActiveUpdate, levels leave their states to this control, which no longer hears of them.
    PVPController::I().StopListening();
    PVPController::I().ActiveUpdate = true;
}

Outcome PlayDuel(const Map& map, Side& first, Side& second) {
    constexpr float Turn = 0.1f, Longest = 300;
    LevelControl& level = LevelControl::I();
    SkillControl& skills = SkillControl::I();
    // As after a victory in a level.
    GameModule::LocalData()->DefeatState() = 2;
    skills.haveUseSkill = first.UsesSkills();
    skills.opponent = nullptr;
    level.SetPlaySate(State::Enter, false);
    level.BuildLayout(map, false);
    level.SetPlaySate(State::StartPlay, false);
    first.Begin();
    second.Begin();
    level.SetPlaySate(State::Running, false);
    for (float time = 0; time < Longest && level.CurPlayState == State::Running; time += Turn) {
        first.Step(Turn);
        second.Step(Turn);
        BattleControl::I().Updata(Turn, Turn);
    }
    const State end = level.CurPlayState;
    // No skill may continue in the next battle.
    for (const Ref<CommanderBase>& commander : {Ref<CommanderBase>(skills.commanderSkill), skills.opponent})
        if (commander) commander->Reset();
    level.InitGameData();
    return end == State::Victory ? Outcome::FirstWins : end == State::Defeat ? Outcome::SecondWins : Outcome::Endless;
}

#include "game/battle/duel/PlayerAI.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Random.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/battle/duel/BattleView.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <algorithm>
#include <cmath>

namespace Proj_vekt {
namespace {

constexpr int Slots = PlayerAI::lineSlotNum;
constexpr float LongAgo = -1000;

bool IsRunning() { return LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running; }

}

// New lines that can be drawn by towers that meet the condition. This leaves out arrow towers, which send nobody, and
// lines within the camp that would only turn round: a camp that had to choose among those would do nothing.
template<class Condition>
PlayerAI::Actions PlayerAI::Draws(Condition condition) const {
    Actions actions;
    for (const Tower* tower : LevelControl::I().GetCampAllTower(agentCampId)) {
        if (tower->soldierType() == SoldierType::Arrow || !condition(*tower)) continue;
        for (const Ref<WayLine>& line : WayLineControl::I().GetStarAllLine(tower->IndexID())) {
            const bool isWithinCamp = line->smallTower().CampID() == line->largeTower().CampID();
            if (line->index >= Slots || (isWithinCamp && line->lineState != LineState::None)) continue;
            const bool isSmall = &line->smallTower() == tower;
            if (isSmall ? line->CanSmallToLarge(agentCampId) : line->CanLargetToSmall(agentCampId))
                actions.set(line->index + (isSmall ? 0 : Slots));
        }
    }
    return actions;
}

PlayerAI::Actions PlayerAI::AllowedActions() const {
    Actions all;
    all.set();
    if (!IsRunning()) return all;
    const int dice = engine::TheRandom().Range(1, 100);
    if (Actions draws = Draws([](const Tower& tower) { return tower.IsMaxScore() && tower.CurLineNum() == 0; });
        draws.any())
        return draws;
    if (dice <= 75)
        if (Actions draws = Draws([](const Tower& tower) { return tower.IsCanAddLine() && tower.CurLineNum() <= 3; });
            draws.any())
            return draws.set(Nothing);

    int count = 0;
    for (const Own<WayLine>& line : WayLineControl::I().list_wayLine) {
        if (!line->IsActive) continue;
        ++count;
        const int slot = std::min(line->index, Slots);
        if (!line->CanSmallToLarge(agentCampId)) all.reset(slot);
        if (!line->CanLargetToSmall(agentCampId)) all.reset(Slots + slot);
        if (!line->CantCut(agentCampId)) all.reset(2 * Slots + slot);
    }
    for (int slot = count; slot < Slots; ++slot)
        for (int group = 0; group < 3; ++group) all.reset(group * Slots + slot);
    return all;
}

void PlayerAI::MoveAgent(int action) {
    if (!IsRunning()) return;
    if (static_cast<float>(RandomHelper::Random(0, 100)) / 100 > PVPController::I().actionRate) return;
    Log("action = " + std::to_string(action));
    const auto& lines = WayLineControl::I().list_wayLine;
    const std::size_t slot = static_cast<std::size_t>(action % Slots);
    if (action == Nothing || slot >= lines.size() || !lines[slot]->IsActive) return;
    WayLine& line = *lines[slot];
    const LineState before = line.lineState;
    switch (action / Slots) {
    case 0: line.SetSmallToLarge(); break;
    case 1: line.SetLargeToSmall(); break;
    default: line.RemoveLine(agentCampId); break;
    }
    if (line.lineState == before) return;
    if (action / Slots != 1) changed_[2 * slot] = seconds_;
    if (action / Slots != 0) changed_[2 * slot + 1] = seconds_;
}

void PlayerAI::OnCreated() {
    if (!network) return;
    mind_ = ActionNetwork::Parse(network->text);
    if (!mind_) CLog::Error("The arena's opponent has no network");
}

void PlayerAI::OnEnabled() {
    seconds_ = decisionTimer_ = reward = 0;
    changed_.fill(LongAgo);
}

void PlayerAI::Step(float seconds) {
    if (!mind_) return;
    seconds_ += seconds;
    decisionTimer_ += seconds;
    if (decisionTimer_ < decisionSeconds) return;
    decisionTimer_ -= decisionSeconds;
    MoveAgent(Choose(AllowedActions()));
}

// The better an action is rated, the more likely it is chosen.
int PlayerAI::Choose(const Actions& allowed) {
    const BattleView view(agentCampId, seconds_);
    Decision decision;
    std::vector<int> actions;
    std::vector<float> chances;
    for (int action = 0; action < ActionCount; ++action) {
        if (!allowed[action]) continue;
        actions.push_back(action);
        decision.choices.push_back(Look(view, action));
        chances.push_back(mind_->Rate(decision.choices.back()));
    }
    const float best = std::ranges::max(chances);
    float sum = 0;
    for (float& chance : chances) sum += chance = std::exp(chance - best);
    float dice = engine::TheRandom().Range(0.f, sum);
    while (decision.taken + 1 < actions.size() && (dice -= chances[decision.taken]) > 0) ++decision.taken;
    decision.chance = chances[decision.taken] / sum;
    onDecision(decision);
    return actions[decision.taken];
}

ActionNetwork::Inputs PlayerAI::Look(const BattleView& view, int action) const {
    if (action == Nothing) return view.DoNothing();
    const WayLine& line = *WayLineControl::I().list_wayLine[action % Slots];
    const Tower &small = line.smallTower(), &large = line.largeTower();
    if (action < 2 * Slots) {
        const bool fromSmall = action < Slots;
        return view.Draw(line, fromSmall ? small : large, Fresh(line, fromSmall));
    }
    auto sends = [&](const Tower& tower) { return tower.CampID() == agentCampId && line.IsFromThisTower(tower); };
    const bool fromSmall = sends(small) || (!sends(large) && small.CampID() == agentCampId);
    return view.Cut(line, fromSmall ? small : large, Fresh(line, fromSmall));
}

float PlayerAI::Fresh(const WayLine& line, bool fromSmall) const {
    return std::exp((changed_[2 * line.index + (fromSmall ? 0 : 1)] - seconds_) / 3);
}

void PlayerAI::EndEpisode(float reward) {
    this->reward += reward;
    LevelControl::I().InitGameData();
    WayLineControl::I().Clear();
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Exit, true);
}

}

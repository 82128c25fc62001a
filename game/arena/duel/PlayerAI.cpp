#include "game/arena/duel/PlayerAI.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Random.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/arena/duel/BattleView.hpp"
#include "game/arena/duel/PVPController.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <cmath>

namespace Proj_vekt {
namespace {

constexpr int Slots = PlayerAI::lineSlotNum, Camp = PlayerAI::agentCampId;
constexpr float LongAgo = -1000;

bool IsRunning() { return LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running; }

// New lines that towers of this kind can draw.
template<class Condition>
PlayerAI::Actions Draws(Condition condition) {
    PlayerAI::Actions actions;
    for (const Tower* tower : LevelControl::I().GetCampAllTower(Camp)) {
        if (!condition(*tower)) continue;
        for (const Ref<WayLine>& line : WayLineControl::I().GetStarAllLine(tower->IndexID())) {
            if (line->index >= Slots) continue;
            const bool isSmall = &line->smallTower() == tower;
            if (isSmall ? line->CanSmallToLarge(Camp) : line->CanLargetToSmall(Camp))
                actions.set(line->index + (isSmall ? 0 : Slots));
        }
    }
    return actions;
}

}

PlayerAI::Actions PlayerAI::AllowedActions() {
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
        if (!line->CanSmallToLarge(Camp)) all.reset(slot);
        if (!line->CanLargetToSmall(Camp)) all.reset(Slots + slot);
        if (!line->CantCut(Camp)) all.reset(2 * Slots + slot);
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
    default: line.RemoveLine(Camp); break;
    }
    if (line.lineState == before) return;
    if (action / Slots != 1) changed_[2 * slot] = seconds_;
    if (action / Slots != 0) changed_[2 * slot + 1] = seconds_;
}

void PlayerAI::OnCreated() {
    if (network) mind_ = ActionNetwork::Parse(network->text);
    if (!mind_) CLog::Error("The arena's opponent has no network");
}

// A battle begins.
void PlayerAI::OnEnabled() {
    seconds_ = decisionTimer_ = 0;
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

// The better an action is rated, the likelier it is taken.
int PlayerAI::Choose(const Actions& allowed) const {
    const BattleView view(Camp, seconds_);
    std::vector<std::pair<int, float>> choices;
    float best = -INFINITY, sum = 0;
    for (int action = 0; action < ActionCount; ++action) {
        if (!allowed[action]) continue;
        choices.emplace_back(action, mind_->Rate(Look(view, action)));
        best = std::max(best, choices.back().second);
    }
    for (auto& [action, chance] : choices) sum += chance = std::exp(chance - best);
    float dice = engine::TheRandom().Range(0.f, sum);
    for (const auto& [action, chance] : choices)
        if ((dice -= chance) <= 0) return action;
    return Nothing;
}

ActionNetwork::Inputs PlayerAI::Look(const BattleView& view, int action) const {
    if (action == Nothing) return view.DoNothing();
    const WayLine& line = *WayLineControl::I().list_wayLine[action % Slots];
    const Tower &small = line.smallTower(), &large = line.largeTower();
    if (action < 2 * Slots) {
        const bool fromSmall = action < Slots;
        return view.Draw(line, fromSmall ? small : large, Fresh(line, fromSmall));
    }
    auto sends = [&](const Tower& tower) { return tower.CampID() == Camp && line.IsFromThisTower(tower); };
    const bool fromSmall = sends(small) || (!sends(large) && small.CampID() == Camp);
    return view.Cut(line, fromSmall ? small : large, Fresh(line, fromSmall));
}

float PlayerAI::Fresh(const WayLine& line, bool fromSmall) const {
    return std::exp((changed_[2 * line.index + (fromSmall ? 0 : 1)] - seconds_) / 3);
}

}

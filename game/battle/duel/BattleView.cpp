#include "game/battle/duel/BattleView.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <algorithm>

namespace Proj_vekt {

BattleView::BattleView(int camp, float seconds) : camp_(camp), time_(std::min(seconds / 100, 2.f)) {
    float troops = 0, ownTroops = 0, towers = 0, ownTowers = 0, neutral = 0;
    for (const Own<Tower>& tower : LevelControl::I().list_tower) {
        if (!tower->IsActive()) continue;
        const bool isOwn = tower->CampID() == camp;
        around_[tower.Get()].front = isOwn ? 9 : 0;
        ++towers;
        if (tower->CampID() == 0) {
            ++neutral;
            continue;
        }
        troops += static_cast<float>(tower->Score());
        ownTowers += isOwn;
        if (isOwn) ownTroops += static_cast<float>(tower->Score());
    }
    if (towers == 0) return;
    troopBalance_ = (2 * ownTroops - troops) / (troops + 1);
    towerBalance_ = (2 * ownTowers - (towers - neutral)) / towers;
    neutralShare_ = neutral / towers;
    for (const Own<WayLine>& line : WayLineControl::I().list_wayLine)
        if (line->IsActive) AddLine(*line);
    MeasureFront();
}

void BattleView::AddLine(const WayLine& line) {
    for (const Own<Soldier>& soldier : line.GetAllSoldier_campid(-1)) {
        const Vec3 end = soldier->EndPos;
        const bool toLarge = (end - line.largeTower().V3_pos()).Length() < (end - line.smallTower().V3_pos()).Length();
        Surroundings& target = around_[toLarge ? &line.largeTower() : &line.smallTower()];
        (soldier->CampID == camp_ ? target.ownComing : target.foeComing) += static_cast<float>(soldier->Occupy);
    }
    for (const Tower* from : {&line.smallTower(), &line.largeTower()}) {
        const Tower* to = line.GetOtherTower(*from);
        const float troops = static_cast<float>(to->Score());
        Surroundings& here = around_[from];
        if (to->CampID() == camp_) {
            ++here.ownTowers;
            here.ownTroops += troops;
        } else if (to->CampID() != 0) {
            ++here.foeTowers;
            here.foeTroops += troops;
        }
        if (!line.IsFromThisTower(*from) || from->SpawnTime() <= 0) continue;
        Surroundings& target = around_[to];
        (from->CampID() == camp_ ? target.ownRate : target.foeRate) += 1 / from->SpawnTime();
    }
}

void BattleView::MeasureFront() {
    constexpr int Farthest = 4; // that makes a difference
    for (int round = 0; round < Farthest; ++round)
        for (const Own<WayLine>& line : WayLineControl::I().list_wayLine) {
            if (!line->IsActive) continue;
            int &small = around_[&line->smallTower()].front, &large = around_[&line->largeTower()].front;
            small = std::min(small, large + 1);
            large = std::min(large, small + 1);
        }
}

// The values that Look has, too, in the same places.
ActionNetwork::Inputs BattleView::DoNothing() const {
    ActionNetwork::Inputs inputs{};
    inputs[2] = 1;
    inputs[29] = troopBalance_;
    inputs[30] = towerBalance_;
    inputs[31] = neutralShare_;
    inputs[32] = time_;
    return inputs;
}
ActionNetwork::Inputs BattleView::Draw(const WayLine& line, const Tower& from, float fresh) const {
    return Look(line, from, false, fresh);
}
ActionNetwork::Inputs BattleView::Cut(const WayLine& line, const Tower& from, float fresh) const {
    return Look(line, from, true, fresh);
}

// In the order in which the network was trained.
ActionNetwork::Inputs BattleView::Look(const WayLine& line, const Tower& from, bool cut, float fresh) const {
    const Tower& to = *line.GetOtherTower(from);
    const Surroundings &here = around_.at(&from), &there = around_.at(&to);
    const bool isOwn = to.CampID() == camp_, isFoe = !isOwn && to.CampID() != 0;
    const bool sends = line.IsFromThisTower(from), isSentBack = line.IsFromThisTower(to);
    const float troops = static_cast<float>(from.Score()), targetTroops = static_cast<float>(to.Score());
    const float result = (isOwn ? targetTroops : -targetTroops) + there.ownComing - there.foeComing;
    auto isKind = [](const Tower& tower, SoldierType kind) { return static_cast<float>(tower.soldierType() == kind); };
    auto share = [](int front) { return static_cast<float>(std::min(front, 4)) / 4; };
    return {
        static_cast<float>(!cut),
        static_cast<float>(cut),
        0, // doing nothing
        static_cast<float>(isOwn),
        static_cast<float>(isFoe),
        troops / 50,
        targetTroops / 50,
        (to.V3_pos() - from.V3_pos()).Length() / 2,
        static_cast<float>(isSentBack),
        static_cast<float>(from.MaxLineNum() - from.CurLineNum()) / 3,
        static_cast<float>(from.CurLineNum()) / 3,
        static_cast<float>(to.CurLineNum() == 0 && to.CampID() != 0),
        here.foeComing / 10,
        here.ownComing / 10,
        there.ownComing / 10,
        there.foeComing / 10,
        here.foeRate / 2,
        there.ownRate / 2,
        there.foeRate / 2,
        static_cast<float>(to.grade()) / 2,
        static_cast<float>(from.grade()) / 2,
        isKind(from, SoldierType::Attack),
        isKind(from, SoldierType::Defense),
        isKind(to, SoldierType::Attack) + isKind(to, SoldierType::Defense),
        isKind(to, SoldierType::Arrow),
        static_cast<float>(to.IsMaxScore()),
        static_cast<float>(from.IsMaxScore()),
        share(here.front),
        share(there.front),
        troopBalance_,
        towerBalance_,
        neutralShare_,
        time_,
        std::clamp(result / 20, -2.f, 2.f),
        here.foeTowers / 5,
        there.ownTowers / 5,
        static_cast<float>(cut ? !sends || from.CampID() != camp_ : isSentBack && isOwn), // changes nothing
        fresh,
        there.foeTroops / 100,
        there.ownTroops / 100,
    };
}

}

#include "tools/levels/Player.hpp"
#include "engine/input/Input.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include <algorithm>

using namespace engine;
using namespace Proj_vekt;

namespace {

constexpr float StrokeSeconds = 0.12f;

// The towers that a road can lead to from here.
std::vector<Tower*> Neighbours(const Tower& tower) {
    std::vector<Tower*> found;
    for (const Ref<WayLine>& way : WayLineControl::I().GetStarAllLine(tower.IndexID()))
        if (Tower* other = way->GetOtherTower(tower)) found.push_back(other);
    return found;
}
bool Sends(const Tower& from, const Tower& to) {
    Ref<WayLine> way = WayLineControl::I().GetWayLineByTwoTower(from, to);
    return way && way->IsFromThisTower(from);
}
bool IsMine(const Tower& tower) { return tower.CampID() == LevelControl::I().PlayerCampID; }
float Rate(const Tower& tower) { return tower.SpawnTime() > 0 ? 1 / tower.SpawnTime() : 0; }
int Strength(const Tower& tower) {
    const SoldierConfig* row = GameModule::Config().GetSoldierConfig(tower.starInfoCfg().ShipID);
    return row ? row->occupy : 1;
}

}

void Player::Update(float seconds) {
    if ((pause_ -= seconds) > 0 || !IsIdle()) return;
    pause_ = random_.Range(skill_.pauseLow, skill_.pauseHigh);
    Move();
}

float Player::Misjudge(float strength) {
    float bell = -6;
    for (int i = 0; i < 12; ++i) bell += Part();
    return std::exp(strength * bell);
}

void Player::Move() {
    Towers own;
    for (Tower* tower : LevelControl::I().GetPlayerTower())
        if (tower->soldierType() != SoldierType::Arrow) own.push_back(tower);
    if (own.empty()) return;
    if (Part() < skill_.clumsy) return GoAnywhere(own);
    skill_.plans ? FollowBestPlan(own) : TakeNext(own);
}

void Player::GoAnywhere(const Towers& own) {
    Tower& from = *own[static_cast<std::size_t>(random_.Range(0, static_cast<int>(own.size())))];
    Towers near = Neighbours(from);
    if (from.IsCanAddLine() && !near.empty())
        Draw(from, *near[static_cast<std::size_t>(random_.Range(0, static_cast<int>(near.size())))]);
}

// Draws a road to a near tower, preferably not one of the player's, from any tower with a road to spare. If there is
// none, cuts a road that only feeds the player's own towers.
void Player::TakeNext(Towers own) {
    for (std::size_t i = own.size(); i > 1; --i)
        std::swap(own[i - 1], own[static_cast<std::size_t>(random_.Range(0, static_cast<int>(i)))]);
    for (Tower* from : own) {
        if (!from->IsCanAddLine()) continue;
        Tower* best = nullptr;
        float least = 1e9f;
        for (Tower* to : Neighbours(*from)) {
            if (Sends(*from, *to)) continue;
            float cost = Distance(from->V3_pos(), to->V3_pos()) * Misjudge(0.4f) +
                         0.02f * static_cast<float>(to->Score()) + (IsMine(*to) ? 1.5f : 0);
            if (cost < least) least = cost, best = to;
        }
        if (best) return Draw(*from, *best);
    }
    for (Tower* to : Neighbours(*own.front()))
        if (Sends(*own.front(), *to) && IsMine(*to)) return Cut(*own.front(), *to);
}

void Player::LookRound() {
    seen_.clear();
    Towers all;
    for (const Own<Tower>& tower : LevelControl::I().list_tower)
        if (tower->IsActive()) all.push_back(tower.Get());
    for (const Tower* tower : all)
        if (!IsMine(*tower)) seen_[tower].front = 0;
    for (const Tower* from : all)
        for (const Tower* to : Neighbours(*from))
            if (Sends(*from, *to)) (from->CampID() == to->CampID() ? seen_[to].own : seen_[to].others) += Rate(*from);
    for (int round = 0; round < 4; ++round)
        for (const Tower* from : all)
            for (const Tower* to : Neighbours(*from))
                seen_[from].front = std::min(seen_[from].front, seen_[to].front + 1);
}

// What a road is worth, in troops a second.
float Player::Worth(const Tower& from, const Tower& to) {
    bool drawn = Sends(from, to);
    float rate = Rate(from);
    const Seen &target = seen_[&to], &source = seen_[&from];
    auto troops = static_cast<float>(to.Score());
    if (IsMine(to)) {
        float threat = target.others - target.own + (drawn ? rate : 0);
        if (threat > 0 && troops < 12 * threat) return 1.6f * rate;
        if (to.IsMaxScore() && to.CurLineNum() == 0) return 0;
        if (target.front >= source.front) return 0.05f;
        return (to.grade() < 2 ? 0.7f : 0.5f) * rate;
    }
    float strength = rate * static_cast<float>(Strength(from));
    float ours = target.others + (drawn ? 0 : strength), theirs = target.own;
    bool neutral = to.CampID() == 0;
    if (to.CurLineNum() == 0 && !neutral && to.soldierType() != SoldierType::Arrow) theirs += 0.5f;
    float block = Sends(to, from) ? Rate(to) : 0;
    ours = std::max(0.0f, ours - block);
    float net = ours - theirs;
    float way = Distance(from.V3_pos(), to.V3_pos()) / ConfigMgr::shipTimeScale;
    float time = net > 0.05f ? way + (troops + 1) / net : 200;
    bool strong = to.soldierType() == SoldierType::Attack || to.soldierType() == SoldierType::Defense;
    bool boss = to.starInfoCfg().isBoss;
    return strength * (0.4f + 14 / std::max(6.0f, time)) * (strong ? 1.2f : 1) * (boss ? 1.4f : 1) +
           std::min(block, rate) * (from.Score() < 15 ? 1.2f : 0.5f);
}

// Draws the best road, if need be in place of a worse one.
void Player::FollowBestPlan(const Towers& own) {
    LookRound();
    Plan best{0.1f, nullptr, nullptr, nullptr};
    for (Tower* from : own) {
        Tower* worst = nullptr;
        float least = 0;
        if (!from->IsCanAddLine()) {
            least = 1e9f;
            for (Tower* to : Neighbours(*from))
                if (Sends(*from, *to))
                    if (float worth = Worth(*from, *to); worth < least) least = worth, worst = to;
            least = 1.25f * least + 0.15f;
        }
        for (Tower* to : Neighbours(*from)) {
            if (Sends(*from, *to)) continue;
            float worth = Worth(*from, *to) * Misjudge(skill_.noise) - least;
            if (worth > best.worth) best = {worth, from, to, worst};
        }
    }
    if (!best.from) return;
    if (best.cut) Cut(*best.from, *best.cut);
    Draw(*best.from, *best.to);
}

namespace {

// How many roads the player's soldiers have to fight on.
int Fights() {
    int fights = 0;
    for (const Tower* own : LevelControl::I().GetPlayerTower())
        for (const Tower* other : Neighbours(*own))
            fights += !IsMine(*other) && Sends(*own, *other) && Sends(*other, *own);
    return fights;
}

}

bool Player::UseSkill(SkillType type) {
    if ((type == SkillType::BloodPact || type == SkillType::Weak) && Fights() < 2) return false;
    SkillControl& skills = SkillControl::I();
    Ref<SkillBase> skill = skills.commanderSkill->GetSkill(type);
    const bool forOwn = skill->targetType == OwnTowers;
    Tower* target = nullptr;
    auto worth = [&](const Tower& tower) {
        return forOwn ? -tower.Score() : tower.Score() - (tower.CampID() ? 0 : 20);
    };
    for (const Own<Tower>& tower : LevelControl::I().list_tower)
        if (tower->IsActive() && IsMine(*tower) == forOwn && (!target || worth(*tower) > worth(*target)))
            target = tower.Get();
    if (!target) return false;
    skills.TargetTower = target;
    if (Ref<IDragEnd> placed = skill.As<IDragEnd>()) {
        Vec3 point = GameControl::I().GameCamera->WorldToScreen(target->V3_pos());
        placed->OnDragEndHandle(point.x, point.y);
    }
    return skills.Execute(type, true);
}

void Player::Draw(Tower& from, Tower& to) { WayLineControl::I().AITryConnectLine(from, to); }
void Player::Cut(Tower& from, Tower& to) {
    if (Ref<WayLine> way = WayLineControl::I().GetWayLineByTwoTower(from, to)) way->RemoveLine(from);
}

// --- The finger

void FingerPlayer::Update(float seconds) {
    MoveFinger(seconds);
    Player::Update(seconds);
}

void FingerPlayer::Draw(Tower& from, Tower& to) {
    const Camera& camera = *GameControl::I().GameCamera;
    strokes_.push_back({camera.WorldToScreen(from.V3_pos()).XY(), camera.WorldToScreen(to.V3_pos()).XY()});
}

// Swipes across the middle of the road, where it is farthest from all towers, starting on the ground beside it.
void FingerPlayer::Cut(Tower& from, Tower& to) {
    const Camera& camera = *GameControl::I().GameCamera;
    Vec3 middle = Lerp(from.V3_pos(), to.V3_pos(), 0.5f);
    Vec3 side = Cross({0, 1, 0}, to.V3_pos() - from.V3_pos()).Normalized() * 0.13f;
    strokes_.push_back({camera.WorldToScreen(middle - side).XY(), camera.WorldToScreen(middle + side).XY()});
}

void FingerPlayer::MoveFinger(float seconds) {
    if (strokes_.empty()) return;
    const Stroke& stroke = strokes_.front();
    if (drawing_ < 0) {
        drawing_ = 0;
        return TheInput().SendTouch(0, TouchPhase::Began, stroke.from);
    }
    drawing_ += seconds;
    Vec2 place = Lerp(stroke.from, stroke.to, drawing_ / StrokeSeconds);
    if (drawing_ < StrokeSeconds) return TheInput().SendTouch(0, TouchPhase::Moved, place);
    TheInput().SendTouch(0, TouchPhase::Moved, stroke.to);
    TheInput().SendTouch(0, TouchPhase::Ended, stroke.to);
    strokes_.erase(strokes_.begin());
    drawing_ = -1;
}

#include "game/battle/field/lines/WayLine.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include <algorithm>

namespace Proj_vekt {

using Constant::Global::PlayCampID;
constexpr float GroupPause = 0.1f; // between soldiers that leave together

void WayLine::Init(Tower& a, Tower& b) {
    bool aFirst = a.IndexID() < b.IndexID();
    ends_[0] = {aFirst ? &a : &b};
    ends_[1] = {aFirst ? &b : &a};
    IsActive = true;
    lineState = LineState::None;
    index = WayLineControl::I().line_index++;
}

void WayLine::Clear() {
    lineState = LineState::None;
    IsActive = false;
    if (WayLineObj) WayLineObj->SetActive(false);
    WayLineObj = nullptr;
    for (End& end : ends_) {
        for (const Own<Soldier>& soldier : end.soldiers)
            if (soldier) soldier->Clear(true);
        end = {};
    }
}

// ---- Who sends

bool WayLine::Sends(int side) const {
    return lineState == LineState::Both || lineState == (side == 0 ? LineState::SmallToLarge : LineState::LargeToSmall);
}

bool WayLine::IsContainTower(const Tower& tower) const {
    return IsActive && (ends_[0].tower.Get() == &tower || ends_[1].tower.Get() == &tower);
}
bool WayLine::IsContainTheseTowers(const Tower& a, const Tower& b) const {
    return &a != &b && IsContainTower(a) && IsContainTower(b);
}
bool WayLine::IsFromThisTower(const Tower& tower) const { return IsContainTower(tower) && Sends(SideOf(tower)); }

Tower* WayLine::GetOtherTower(const Tower& tower) const {
    if (ends_[0].tower.Get() == &tower) return ends_[1].tower.Get();
    return ends_[1].tower.Get() == &tower ? ends_[0].tower.Get() : nullptr;
}
Tower* WayLine::GetOtherTowerPointThis(const Tower& tower) const {
    return IsContainTower(tower) && Sends(1 - SideOf(tower)) ? GetOtherTower(tower) : nullptr;
}
Tower* WayLine::GetOtherTowerFromThis(const Tower& tower) const {
    return IsFromThisTower(tower) ? GetOtherTower(tower) : nullptr;
}
bool WayLine::IsOwnSceneObject(Ref<SceneObject> object) const {
    return IsActive && WayLineObj && WayLineObj->ActiveSelf() && WayLineObj == object;
}

LineState WayLine::GetLineStateByTwoTower(const Tower& from, const Tower& to) {
    return from.IndexID() < to.IndexID() ? LineState::SmallToLarge : LineState::LargeToSmall;
}
bool WayLine::CanSmallToLarge(int campId) const {
    return (lineState == LineState::None || lineState == LineState::LargeToSmall) && smallTower().CampID() == campId &&
           smallTower().IsCanAddLine();
}
bool WayLine::CanLargetToSmall(int campId) const {
    return (lineState == LineState::None || lineState == LineState::SmallToLarge) && largeTower().CampID() == campId &&
           largeTower().IsCanAddLine();
}
bool WayLine::CantCut(int campId) const {
    return lineState != LineState::None && (smallTower().CampID() == campId || largeTower().CampID() == campId);
}

bool WayLine::SetLineState(Tower& from, Tower& to) {
    // The level ends a little later than its boss falls.
    auto isBeaten = [](const Tower& tower) { return tower.starInfoCfg().isBoss && tower.Score() == 0; };
    if (lineState == LineState::Both || from.towerState == TowerState::Invasion ||
        from.soldierType() == SoldierType::Arrow || from.CampID() == 0 || isBeaten(from) || isBeaten(to))
        return false;
    LineState wanted = GetLineStateByTwoTower(from, to);
    if (lineState == wanted) return false;
    if (lineState != LineState::None) {
        if (from.CampID() != to.CampID())
            wanted = LineState::Both;
        else if (from.CampID() != PlayCampID)
            return false;
    }
    lineState = wanted;
    RefreshLineObject();
    if (LevelControl::I().IsGuideLv && from.CampID() == PlayCampID)
        MsgDispatcher::SendMessage(Constant::Event::LineAdd, {this, &from});
    return true;
}

void WayLine::RemoveLine(Tower& tower) {
    if (!IsFromThisTower(tower)) return;
    if (lineState == LineState::Both)
        lineState = SideOf(tower) == 0 ? LineState::LargeToSmall : LineState::SmallToLarge;
    else
        lineState = LineState::None;
    RefreshLineObject();
    if (LevelControl::I().IsGuideLv && tower.CampID() == PlayCampID)
        MsgDispatcher::SendMessage(Constant::Event::LineCut, {Value(&tower)});
}
void WayLine::RemoveLine(int campId) {
    for (End& end : ends_)
        if (end.tower && end.tower->CampID() == campId) RemoveLine(*end.tower);
}

void WayLine::RefreshLineObject() {
    WayLineControl& control = WayLineControl::I();
    if (WayLineObj) WayLineObj->SetActive(false);
    WayLineObj = nullptr;
    int from = lineState == LineState::LargeToSmall ? 1 : 0;
    if (lineState != LineState::None)
        WayLineObj = control.GetLineObj(*ends_[from].tower, *ends_[1 - from].tower, lineState == LineState::Both);
    for (End& end : ends_) control.SetTowerLineNum(*end.tower);
}

void WayLine::SetSmallToLarge() { RequestFrom(0); }
void WayLine::SetLargeToSmall() { RequestFrom(1); }
void WayLine::RequestFrom(int side) {
    Tower& from = *ends_[side].tower;
    if (from.soldierType() == SoldierType::Arrow)
        RedirectFromArrowTower(from.CampID());
    else
        SetLineState(from, *ends_[1 - side].tower);
}

void WayLine::RedirectFromArrowTower(int campId) {
    auto towers = LevelControl::I().GetCampAllTower(campId);
    RandomHelper::Shuffle(towers);
    for (Tower* tower : towers) {
        if (!tower->IsCanAddLine() || tower->soldierType() == SoldierType::Arrow) continue;
        WayLineControl::Lines lines = WayLineControl::I().GetStarAllLine(tower->IndexID());
        if (lines.empty()) continue;
        const Ref<WayLine>& line = RandomHelper::Random(lines);
        line->SetLineState(*tower, *line->GetOtherTower(*tower));
        return;
    }
}

// ---- Soldiers on the line

WayLine::Soldiers WayLine::GetAllSoldier_campid(int campId) const {
    Soldiers found;
    for (int side : {1, 0})
        for (const Own<Soldier>& soldier : ends_[side].soldiers)
            if (soldier && (campId == -1 || soldier->CampID == campId)) found.push_back(soldier);
    return found;
}

WayLine::Soldiers WayLine::GetAllSoldiersInRange(Vec3 center, float radius, int campId) const {
    Soldiers found;
    for (int side : {1, 0})
        for (const Own<Soldier>& soldier : ends_[side].soldiers) {
            if (!soldier || soldier->CampID == campId) continue;
            Vec3 way = soldier->V3_pos() - center;
            if (Dot(way, way) <= radius * radius) found.push_back(soldier);
        }
    return found;
}

Own<Soldier> WayLine::GetSoldierInRange(int campId, const Tower* tower) const {
    for (int side : {1, 0})
        for (const Own<Soldier>& soldier : ends_[side].soldiers) {
            if (!soldier || soldier->CampID == campId) continue;
            if (!tower) return soldier;
            Vec3 way = soldier->V3_pos() - tower->V3_pos();
            float square = Dot(way, way);
            if (square >= Tower::mindistance_arrow * Tower::mindistance_arrow && square <= tower->GetMaxDistanceX2())
                return soldier;
        }
    return nullptr;
}

void WayLine::RemoveAllSoldier(int campId) {
    for (End& end : ends_) {
        end.spawnTimer = 0;
        for (Own<Soldier>& soldier : end.soldiers)
            if (soldier && soldier->CampID != campId) std::exchange(soldier, nullptr)->Clear(true);
    }
}

void WayLine::AddSoldier(Tower& from, Own<Soldier> soldier) {
    if (!soldier || !soldier->IsActive) return;
    if (!IsFromThisTower(from)) return soldier->Clear(true);
    int side = SideOf(from);
    soldier->InitPosInfo(from.V3_pos(), ends_[1 - side].tower->V3_pos(), this);
    ends_[side].soldiers.push_back(soldier);
}

void WayLine::Release(const Soldier& soldier) {
    for (End& end : ends_)
        for (Own<Soldier>& each : end.soldiers)
            if (each.Get() == &soldier) each = nullptr;
}

void WayLine::ShowSoldiers(float seconds) {
    const WayLineControl& control = WayLineControl::I();
    for (End& end : ends_)
        for (const Own<Soldier>& soldier : end.soldiers)
            if (soldier) soldier->Show(seconds * control.SpeedOf(soldier->CampID));
}

void WayLine::RefreshSoldierStates(std::span<const int> campMarks) {
    for (End& end : ends_)
        for (const Own<Soldier>& soldier : end.soldiers)
            if (soldier) soldier->SetSoldierState(campMarks[soldier->CampID]);
}

// ---- A step of the battle

void WayLine::Updata(float dt) {
    if (!IsActive) return;
    if (lineState != LineState::None)
        for (int side : {0, 1}) Dispatch(side, dt);
    if (!HasSoldiers()) return;
    const WayLineControl& control = WayLineControl::I();
    for (End& end : ends_)
        for (const Own<Soldier>& soldier : end.soldiers)
            if (soldier) soldier->MoveTo(control.SoldierMoveUnit * control.SpeedFactorOf(soldier->CampID));
    if (LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running) {
        for (int side : {0, 1}) Arrive(side);
        Fight();
    }
    for (End& end : ends_) std::erase(end.soldiers, nullptr);
}

float WayLine::GetLineSpawnRate(const Tower& tower) {
    const GameControl& game = GameControl::I();
    float rate = UpgradeControl::I().GetSpawnRate(tower);
    if (tower.towerState == TowerState::Dizzy) rate *= game.boss2Skill2First;
    if (tower.towerState == TowerState::Rain) rate *= game.boss3Skill1First;
    rate = SkillControl::I().GetSpawnRate(tower.CampID(), rate);
    if (tower.starInfoCfg().isBoss && static_cast<const Boss&>(tower).isInSpeedUp()) rate *= game.boss5Skill1First;
    return rate;
}

void WayLine::Dispatch(int side, float dt) {
    End& end = ends_[side];
    if (!Sends(side)) {
        end.waiting = 0;
        return;
    }
    Tower& tower = *end.tower;
    if (tower.towerState == TowerState::Tree) return;
    if (end.waiting > 0 && (end.waitTimer -= dt) <= 0) {
        --end.waiting;
        end.waitTimer += GroupPause;
        AddSoldier(tower, Own<Soldier>(&tower.GetSoldierEntity()));
    }
    end.spawnTimer += dt;
    if (end.spawnTimer * GetLineSpawnRate(tower) <= tower.SpawnTime()) return;
    end.spawnTimer = 0;
    end.waiting = UpgradeControl::I().GetSpawnNum(tower.soldierType(), tower.CampID() != PlayCampID) - 1;
    end.waitTimer = GroupPause;
    AddSoldier(tower, Own<Soldier>(&tower.GetSoldierEntity()));
}

// A soldier that arrives may take the tower and end the level, and with it this line. So each place is looked up again.
void WayLine::Arrive(int side) {
    Soldiers& soldiers = ends_[side].soldiers;
    for (std::size_t i = 0; i < soldiers.size(); ++i) {
        if (!soldiers[i]) continue;
        Tower& target = *ends_[1 - side].tower;
        if (soldiers[i]->lineLength - soldiers[i]->walked > target.CollisionRadius()) return;
        Own<Soldier> soldier = std::exchange(soldiers[i], nullptr);
        if (soldier->CampID == PlayCampID || target.CampID() == PlayCampID)
            PlaySound(AudioDefine::HitStar, AudioCompositeType::Single);
        target.SoldierCollision(soldier);
    }
}

void WayLine::Fight() {
    Soldiers &ours = ends_[0].soldiers, &theirs = ends_[1].soldiers;
    if (ours.empty() || theirs.empty()) return;
    float reach = WayLineControl::I().ShipCollideDis, foremost = 0;
    for (const Own<Soldier>& b : theirs)
        if (b) foremost = std::max(foremost, b->walked);
    bool onlyOnce = smallTower().towerState == TowerState::Invasion && largeTower().towerState == TowerState::Invasion;
    for (Own<Soldier>& a : ours) {
        if (!a || a->lineLength - a->walked - foremost > reach) continue;
        auto met = std::ranges::find_if(theirs, [&](const Own<Soldier>& b) {
            return b && b->CampID != a->CampID && std::abs(a->lineLength - a->walked - b->walked) <= reach;
        });
        if (met == theirs.end()) continue;
        Duel(*a, **met, onlyOnce);
        for (Own<Soldier>* fighter : {&a, &*met})
            if ((*fighter)->HP < 1) std::exchange(*fighter, nullptr)->Clear(false);
    }
}

void WayLine::Duel(Soldier& a, Soldier& b, bool onlyOnce) {
    const SkillControl& skills = SkillControl::I();
    int attackA = skills.GetSoldierAttack(a.CampID, a.Attack), attackB = skills.GetSoldierAttack(b.CampID, b.Attack);
    for (int round = 0; round < (onlyOnce ? 1 : 3); ++round) {
        if (!a.isUndead) a.HP -= attackB;
        if (!b.isUndead) b.HP -= attackA;
        if (a.HP >= 1 && b.HP >= 1) continue;
        if (a.CampID == PlayCampID || b.CampID == PlayCampID)
            PlaySound(AudioDefine::HitShip, AudioCompositeType::Single);
        return;
    }
}

}

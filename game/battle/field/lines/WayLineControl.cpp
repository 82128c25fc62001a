#include "game/battle/field/lines/WayLineControl.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Layers.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/LineRendererEntity.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

constexpr int OneWayModel = 10, TwoWayModel = 11;

template<class Range>
void Append(WayLine::Soldiers& all, Range&& more) {
    all.insert(all.end(), more.begin(), more.end());
}

}

void WayLineControl::OnInit() { finger_->Listen(); }

void WayLineControl::OnDispose() {
    finger_->StopListening();
    Clear();
}

void WayLineControl::OnGamePlayState(Constant::PlayStateEnum state) {
    using State = Constant::PlayStateEnum;
    if (state != State::Running) finger_->Cancel();
    switch (state) {
    case State::Enter:
        Clear();
        finger_->CreateMarks();
        break;
    case State::StartPlay:
        CanDraw = true;
        linesDue_ = true;
        BuildLines();
        AICampController::I().InitInfo();
        break;
    case State::Victory: CheerSoldiers(true); break;
    case State::Defeat: CheerSoldiers(false); break;
    case State::Exit: Clear(); break;
    default: break;
    }
}

void WayLineControl::CheerSoldiers(bool player) {
    for (const Own<Soldier>& soldier : GetAllSoldiers_campid(-1))
        if (player || soldier->CampID != Constant::Global::PlayCampID) soldier->PlayAni(SoldierAni::Victory);
}

void WayLineControl::Clear() {
    finger_->Cancel();
    for (const Own<WayLine>& line : list_wayLine) line->Clear();
    for (const Own<Soldier>& soldier : std::exchange(falling_, {})) soldier->Clear(true);
    dic_starLines.Clear();
    stateTimer_ = 0;
    linesDue_ = false;
}

// ---- Lines

// As soon as the obstacles are in place: creates a line for any two towers that see each other.
void WayLineControl::BuildLines() {
    const LevelControl& level = LevelControl::I();
    if (!linesDue_ || !level.IsInitObstacle) return;
    linesDue_ = false;
    std::vector<Tower*> towers;
    for (const Own<Tower>& tower : level.list_tower)
        if (tower->IsActive()) towers.push_back(tower.Get());
    for (std::size_t i = 0; i < towers.size(); ++i)
        for (std::size_t j = i + 1; j < towers.size(); ++j) {
            if (CheckIfTwoTowerHaveObstacle(*towers[i], *towers[j])) continue;
            auto free = std::ranges::find_if(list_wayLine, [](const Own<WayLine>& line) { return !line->IsActive; });
            if (free == list_wayLine.end()) free = list_wayLine.insert(free, Make<WayLine>());
            (*free)->Init(*towers[i], *towers[j]);
            for (Tower* end : {towers[i], towers[j]}) dic_starLines[end->IndexID()].push_back(*free);
        }
}

bool WayLineControl::CheckIfTwoTowerHaveObstacle(const Tower& a, const Tower& b) const {
    return std::ranges::any_of(
        OverlapCapsule(a.V3_pos(), b.V3_pos(), WayRadius, LayerMask(Constant::Layers::GamePlayer1)),
        [&](const Ref<Collider>& each) {
            return &each->Node() != a.gameObj().Get() && &each->Node() != b.gameObj().Get();
        });
}

bool WayLineControl::AITryConnectLine(Tower& from, Tower& to) {
    if (&from == &to || from.towerState == TowerState::Invasion || !from.IsCanAddLine()) return false;
    Ref<WayLine> line = GetWayLineByTwoTower(from, to);
    return line && line->SetLineState(from, to);
}

Ref<WayLine> WayLineControl::GetWayLineByTwoTower(const Tower& a, const Tower& b) const {
    for (const Own<WayLine>& line : list_wayLine)
        if (line->IsContainTheseTowers(a, b)) return line;
    return nullptr;
}
Ref<WayLine> WayLineControl::GetWayLineEntity(Ref<SceneObject> drawn) const {
    for (const Own<WayLine>& line : list_wayLine)
        if (line->IsOwnSceneObject(drawn)) return line;
    return nullptr;
}

WayLineControl::Lines WayLineControl::GetStarAllLine(int indexId) const {
    const Lines* lines = dic_starLines.Find(indexId);
    return lines ? *lines : Lines();
}
WayLineControl::Lines WayLineControl::GetTowerAllLine(const Tower& tower) const {
    Lines lines = GetStarAllLine(tower.IndexID());
    std::erase_if(lines, [&](const Ref<WayLine>& line) { return !line->IsFromThisTower(tower); });
    return lines;
}

WayLineControl::Towers WayLineControl::GetAllTowerFromThis(const Tower& tower) const {
    Towers towers;
    for (const Ref<WayLine>& line : GetStarAllLine(tower.IndexID()))
        if (Tower* other = line->GetOtherTowerFromThis(tower)) towers.push_back(other);
    return towers;
}
WayLineControl::Towers WayLineControl::GetAllTowerPointThis(const Tower& tower) const {
    Towers towers;
    for (const Ref<WayLine>& line : GetStarAllLine(tower.IndexID()))
        if (Tower* other = line->GetOtherTowerPointThis(tower)) towers.push_back(other);
    return towers;
}

void WayLineControl::SetTowerLineNum(Tower& tower) {
    if (tower.IsActive()) tower.SetLineNum(static_cast<int>(GetTowerAllLine(tower).size()));
}
void WayLineControl::RemoveStarAllLine(Tower& tower) {
    for (const Ref<WayLine>& line : GetTowerAllLine(tower)) line->RemoveLine(tower);
}

Ref<SceneObject> WayLineControl::GetLineObj(const Tower& from, const Tower& to, bool both) const {
    if (&from == &to) return nullptr;
    const LevelControl& level = LevelControl::I();
    Ref<SceneObject> line = GetLineObj(both && from.CampID() != to.CampID());
    if (line)
        line->GetOrAdd<LineRendererEntity>()->SetLine(
            from.V3_pos(), to.V3_pos(), level.GetCampColor(from.CampID()), level.GetCampColor(to.CampID()),
            from.CampID() == level.PlayerCampID || to.CampID() == level.PlayerCampID, true);
    return line;
}
Ref<SceneObject> WayLineControl::GetLineObj(bool both) const {
    return LoadPrefabControl::I().GetEntityObject(both ? TwoWayModel : OneWayModel, false);
}

// ---- Soldiers

WayLineControl::Soldiers WayLineControl::GetAllSoldiers_campid(int campId) const {
    Soldiers all;
    for (const Own<WayLine>& line : list_wayLine)
        if (line->IsActive) Append(all, line->GetAllSoldier_campid(campId));
    return all;
}
WayLineControl::Soldiers WayLineControl::GetAllSoldierInRange(Vec3 center, float radius, int campId) const {
    Soldiers all;
    for (const Own<WayLine>& line : list_wayLine)
        if (line->IsActive) Append(all, line->GetAllSoldiersInRange(center, radius, campId));
    return all;
}
Own<Soldier> WayLineControl::GetOneSoldierInRange(int campId, const Tower& tower) const {
    for (const Own<WayLine>& line : list_wayLine)
        if (line->IsActive)
            if (Own<Soldier> soldier = line->GetSoldierInRange(campId, &tower)) return soldier;
    return nullptr;
}
void WayLineControl::RemoveAllSoldier_campId(int campId) {
    for (const Own<WayLine>& line : list_wayLine) line->RemoveAllSoldier(campId);
}

// ---- Time

void WayLineControl::Step(float dt) {
    GameTimeScale = dt;
    SoldierMoveUnit = dt * ConfigMgr::shipTimeScale;
    ShipCollideDis = std::max(0.1f, SoldierMoveUnit);
    for (int camp = 0; camp < static_cast<int>(speedFactors_.size()); ++camp)
        speedFactors_[camp] = SkillControl::I().GetSoldierSpeed(camp, 1);
    for (std::size_t i = 0; i < list_wayLine.size(); ++i) list_wayLine[i]->Updata(dt);
    if ((stateTimer_ += dt) <= 0.1f) return;
    stateTimer_ = 0;
    RefreshSoldierStates();
}

void WayLineControl::RefreshSoldierStates() {
    std::array<int, Constant::Global::CampSumNum + 1> marks;
    for (int camp = 0; camp < static_cast<int>(marks.size()); ++camp) marks[camp] = Soldier::MarksOfCamp(camp);
    for (const Own<WayLine>& line : list_wayLine) line->RefreshSoldierStates(marks);
}

float WayLineControl::SpeedOf(int campId) const {
    return SpeedFactorOf(campId) * ConfigMgr::gameTimeScale * ConfigMgr::shipTimeScale;
}

void WayLineControl::ShowSoldiers(float seconds) {
    for (const Own<WayLine>& line : list_wayLine) line->ShowSoldiers(seconds);
}

void WayLineControl::Updata(float elapseSeconds, float) {
    BuildLines();
    for (const Own<Soldier>& soldier : falling_) soldier->Fall(elapseSeconds);
    std::erase_if(falling_, [](const Own<Soldier>& soldier) { return !soldier->isDying; });
}

}

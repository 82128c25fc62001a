// Which towers there are, whose they are, and who has won.
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt {
namespace {

constexpr int Neutral = 0;

float DistanceX2(Vec3 a, Vec3 b) {
    Vec3 way = a - b;
    return way.x * way.x + way.y * way.y + way.z * way.z;
}

}

template<class Condition>
LevelControl::Towers LevelControl::Select(Condition condition) const {
    Towers found;
    for (const Own<Tower>& tower : list_tower)
        if (tower->IsActive() && condition(*tower)) found.push_back(tower.Get());
    return found;
}

LevelControl::Towers LevelControl::GetCampAllTower(int campId) const {
    return Select([=](const Tower& tower) { return tower.CampID() == campId; });
}
LevelControl::Towers LevelControl::GetEnemyTower(int campId) const {
    return Select([=](const Tower& tower) { return tower.CampID() != campId && tower.CampID() != Neutral; });
}
LevelControl::Towers LevelControl::GetOtherTower(int campId) const {
    return Select([=](const Tower& tower) { return tower.CampID() != campId; });
}
LevelControl::Towers LevelControl::GetAllPlayerAndOther() const {
    return Select([this](const Tower& tower) { return tower.CampID() == PlayerCampID || tower.CampID() == Neutral; });
}
LevelControl::Towers LevelControl::GetTowerListInRange(Vec3 position, float radius, int exceptCampId) const {
    return Select([=](const Tower& tower) {
        return (exceptCampId == -1 || tower.CampID() != exceptCampId) &&
               DistanceX2(tower.V3_pos(), position) <= radius * radius;
    });
}

Tower* LevelControl::GetTowerByGameObj(Ref<SceneObject> object) const {
    if (!object) return nullptr;
    Towers found = Select([&](const Tower& tower) { return tower.gameObj() == object; });
    return found.empty() ? nullptr : found.front();
}
Tower* LevelControl::GetBationByIndex(int indexId) const {
    Towers found = Select([=](const Tower& tower) { return tower.IndexID() == indexId; });
    return found.empty() ? nullptr : found.front();
}
Tower* LevelControl::GetOneTowerInRange(const Tower& tower, int campId) const {
    Towers found = Select([&](const Tower& other) {
        float distance = DistanceX2(tower.V3_pos(), other.V3_pos());
        return other.CampID() != campId && distance >= 0.04f && distance <= tower.GetMaxDistanceX2();
    });
    return found.empty() ? nullptr : RandomHelper::Random(found);
}
float LevelControl::GetMixDistance(const Tower& tower) const {
    float nearest = 1000;
    for (const Tower* other : Select([&](const Tower& other) { return &other != &tower; }))
        nearest = std::min(nearest, Distance(other->V3_pos(), tower.V3_pos()));
    return nearest;
}

// --- The recount

void LevelControl::RefreshCampInfo() {
    int nextIndex = 1;
    for (const auto& camp : list_campInfo) {
        if (!camp->IsActive) continue;
        camp->towerNum = camp->SumScore = 0;
        if (camp->CampID != Neutral) nextIndex = std::max(nextIndex, camp->Index + 1);
    }
    ScoreSumNum = 0;
    for (const Tower* tower : Select([](const Tower&) { return true; })) {
        CampInfo& camp = CountedCamp(tower->CampID(), nextIndex);
        ++camp.towerNum;
        camp.SumScore += tower->Score();
        if (tower->CampID() != Neutral) ScoreSumNum += tower->Score();
    }
    scoreSumChanged_ = false;
    MsgDispatcher::SendMessage(Constant::Event::CampChange);

    const CampInfo* player = GetCampInfoByCampId(PlayerCampID);
    if (CurPlayState != PlayStateEnum::Running || !player) return;
    if (player->towerNum == 0)
        SetPlaySate(PlayStateEnum::Defeat, false);
    else if (player->towerNum >= TowerSum || (curBoss && curBoss->Score() <= 0) ||
             (PVPController::I().ActiveUpdate && player->SumScore == ScoreSumNum))
        SetPlaySate(PlayStateEnum::Victory, false);
}

CampInfo& LevelControl::CountedCamp(int campId, int& nextIndex) {
    if (CampInfo* known = GetCampInfoByCampId(campId)) return *known;
    auto free = std::ranges::find_if(list_campInfo, [](const auto& camp) { return !camp->IsActive; });
    CampInfo& camp = free != list_campInfo.end() ? **free : *list_campInfo.emplace_back(std::make_unique<CampInfo>());
    int index = campId == PlayerCampID ? 0 : campId == Neutral ? Constant::Global::CampSumNum : nextIndex++;
    camp.Init(index, campId, GetCampColor(campId));
    return camp;
}

CampInfo* LevelControl::GetCampInfoByCampId(int campId) const {
    auto found =
        std::ranges::find_if(list_campInfo, [=](const auto& camp) { return camp->IsActive && camp->CampID == campId; });
    return found == list_campInfo.end() ? nullptr : found->get();
}
CampInfo* LevelControl::GetCampInfoByIndex(int index) const {
    auto found =
        std::ranges::find_if(list_campInfo, [=](const auto& camp) { return camp->IsActive && camp->Index == index; });
    return found == list_campInfo.end() ? nullptr : found->get();
}

Color LevelControl::GetCampColor(int campId) const { return GameModule::Config().GetCampColor(campId); }

int LevelControl::GetAnemyTowerNum() const {
    int sum = 0;
    for (const auto& camp : list_campInfo)
        if (camp->IsActive && camp->CampID != Neutral && camp->CampID != PlayerCampID) sum += camp->towerNum;
    return sum;
}

}

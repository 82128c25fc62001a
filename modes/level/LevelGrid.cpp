#include "modes/level/LevelGrid.hpp"

namespace Proj_morlu {
namespace {

constexpr Vec3 CenterOffset{0, 0, -0.2f};
constexpr int MiddleColumn = GameDefine::AreaSize.y / 2, LastRow = GameDefine::AreaSize.x - 1;

std::size_t Place(Cell cell) { return static_cast<std::size_t>(cell.x * GameDefine::AreaSize.y + cell.y); }

// Visits the cells in order.
template<class Visit>
void ForEachCell(const Visit& visit) {
    for (Cell cell{0, 0}; cell.x < GameDefine::AreaSize.x; ++cell.x)
        for (cell.y = 0; cell.y < GameDefine::AreaSize.y; ++cell.y) visit(cell);
}

}

void LevelGrid::Build(Fight::CampType camp, Ref<SceneObject> area) {
    camp_ = camp;
    node_ = NewObject(camp == Fight::CampType::Player ? "PlayerGridPat" : "EnemyGridPat", area);
    lights_ = {};
}

void LevelGrid::AddLights(const std::function<Ref<SceneObject>(Ref<SceneObject>)>& makeLight) {
    ForEachCell([&](Cell cell) {
        Ref<SceneObject> light = makeLight(node_);
        if (!light) return;
        light->transform.SetLocalPosition(Marker(cell));
        light->SetActive(false);
        lights_[Place(cell)] = light;
    });
}

// The first row of each camp is the one that faces the other camp.
Vec3 LevelGrid::Marker(Cell cell) const {
    int depth = camp_ == Fight::CampType::Player ? LastRow - cell.x : -cell.x;
    return {GameDefine::GridSize.x * static_cast<float>(cell.y - MiddleColumn), 0,
            GameDefine::GridSize.y * static_cast<float>(depth)};
}

Vec3 LevelGrid::Position(Cell cell, bool local) const {
    if (!Has(cell) || !node_) return {};
    Vec3 marker = Marker(cell);
    return (local ? marker : node_->transform.ToWorld(marker)) + CenterOffset;
}

Cell LevelGrid::At(Vec3 world) const {
    Cell found;
    ForEachCell([&](Cell cell) {
        Vec3 away = Position(cell, false) - world;
        bool within = std::abs(away.x) <= GameDefine::GridSize.x / 2 && std::abs(away.z) <= GameDefine::GridSize.y / 2;
        if (within && found == Cell()) found = cell;
    });
    return found;
}

Cell LevelGrid::Nearest(Vec3 world) const {
    Cell nearest = At(world);
    if (nearest != Cell()) return nearest;
    float least = std::numeric_limits<float>::infinity();
    ForEachCell([&](Cell cell) {
        float distance = Distance(Position(cell, false), world);
        if (distance >= least) return;
        least = distance;
        nearest = cell;
    });
    return nearest;
}

void LevelGrid::ShowLight(Cell shown) {
    ForEachCell([&](Cell cell) {
        if (Ref<SceneObject> light = lights_[Place(cell)]) light->SetActive(cell == shown);
    });
}

}

#pragma once
#include "modes/shared/Enums.hpp"
#include "modes/shared/GameDefine.hpp"
#include <array>

namespace Proj_morlu {

// The cells of a camp: where they are in its area, and the light that marks one of them.
class LevelGrid {
public:
    // Creates an empty object in the area, the parent of marks and lights.
    void Build(Fight::CampType camp, Ref<SceneObject> area);
    // Adds a light to each cell, switched off.
    void AddLights(const std::function<Ref<SceneObject>(Ref<SceneObject> parent)>& makeLight);
    Ref<SceneObject> Node() const { return node_; }

    static bool Has(Cell cell) {
        return cell.x >= 0 && cell.x < GameDefine::AreaSize.x && cell.y >= 0 && cell.y < GameDefine::AreaSize.y;
    }
    // Zero if there is no such cell.
    Vec3 Position(Cell cell, bool local) const;
    Cell At(Vec3 world) const;
    Cell Nearest(Vec3 world) const;
    void ShowLight(Cell cell);

private:
    Vec3 Marker(Cell cell) const;
    Fight::CampType camp_ = Fight::CampType::Player;
    Ref<SceneObject> node_;
    std::array<Ref<SceneObject>, GameDefine::CellCount> lights_;
};

}

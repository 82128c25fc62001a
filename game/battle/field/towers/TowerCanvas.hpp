#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/tables/rows/BattleRows.hpp"

namespace Proj_vekt {

// The number above a tower, and its slots for lines. It moves a node that belongs to the battle screen.
class TowerCanvas {
public:
    void Init(SoldierType type, Ref<SceneObject> display, Vec3 towerPosition, int grade);
    void Clear();
    // Null once the screen has closed.
    Ref<SceneObject> Display() const { return display_; }
    // Also false once the screen has closed.
    bool IsActive() const { return active_ && display_; }

    void SetScoreNum(int score, bool full);
    // A used slot has the camp's colour.
    void SetLineNum(int used, int most);
    // The owner's colour: for the used slots, and darker around the number.
    void SetShipType(Color camp);
    // Places it above the tower, higher for a higher grade.
    void SetUIPos(int grade);
    // For a tower that has changed hands.
    void Pulse();

private:
    bool active_ = false;
    Ref<SceneObject> display_;
    std::vector<Ref<Image>> slots_, marks_;
    Ref<Text> score_;
    Ref<Image> full_;
    Color camp_;
    Vec3 position_;
};

}

#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "game/shell/config/rows/BattleRows.hpp"

namespace Proj_vekt {

// The number over a tower and its slots for lines, a node of the battle's screen.
class TowerCanvas {
public:
    void Init(SoldierType type, Ref<SceneObject> display, Vec3 towerPosition, int grade);
    void Clear();
    bool IsActive() const { return display_ && active_; }

    void SetScoreNum(int score, bool full);
    void SetLineNum(int used, int most);
    void SetShipType(Color camp) { camp_ = camp; }
    // Above the tower, the higher the more grades it has.
    void SetUIPos(int grade);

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

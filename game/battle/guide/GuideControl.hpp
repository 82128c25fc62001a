#pragma once
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// The lessons of a level, one stage after another, as GuideConfig chains them. GuideUI shows a stage and notices when
// the player has done what it asks for. This class handles what lessons do to the battle: where the hand points, which
// towers are hidden, and when lines can be drawn.
class GuideControl : public ControlBase<GuideControl> {
public:
    // Starts the first lesson of a level, moves on to the next one, or closes the screen after the last.
    void EnterNextStage();
    // For when the level's lessons are over or given up.
    void ClearState();
    const GuideConfig* curConfig = nullptr;
    GuideStage curGuideStage = GuideStage::None;

    // What the hand points at: a skill, or a tower, which is below its number. Both move when the display changes its
    // size, and skills also make room for a banner.
    struct HandTarget {
        Ref<SceneObject> node;
        float below = 0;
        Vec3 Place() const { return node->transform.Position() - Vec3(0, below, 0); }
    };
    // Where the hand starts and where it ends.
    using HandPath = std::array<HandTarget, 2>;
    // From the player's first tower to the neighbour that is furthest from the viewer; the others are hidden.
    HandPath GetStartAndEndInConnect();
    // From the player's strongest tower to a neighbour.
    HandPath GetStartAndEndInUpgrade();
    // The tower on which the lesson shows the third skill; nullopt if the player's commander needs no target.
    std::optional<HandTarget> GetEndPosInSkill() const;

    // In the lesson on upgrades: no tower grows by itself until the level ends.
    void SetTowerUpgradeStage();
    // After a second, lines can be drawn again and the next stage begins.
    void GuildeCanDraw();
    void OnLineCutEvent();
    // Called once a second: checks whether the tower that the player is to fill is full.
    void OnStarMaxScore();

private:
    void AddNeighbours(const Tower& tower);
    // Shows only these of the towers in endGuideList, or all of them.
    void ShowTowers(std::initializer_list<const Tower*> shown);
    void ShowAllTowers();
    Routine DrawAgain();

    Ref<Tower> tower_end;                 // the hand's target
    std::vector<Ref<Tower>> endGuideList; // the towers that lessons hide and show
    Ref<RunningRoutine> drawingAgain_;
};

}

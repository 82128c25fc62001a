#pragma once
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include <array>

namespace Proj_vekt {

class Tower;

// The lessons of a level, one stage after the other, as GuideConfig chains them. GuideUI shows a stage and hears when the
// player has done what it asks for; here is what the lessons do to the battle: where the hand points, which towers are
// hidden, when lines can be drawn.
class GuideControl : public ControlBase<GuideControl> {
public:
    // Begins the lessons of a level that has some, goes on to the next one, or closes the screen after the last.
    void EnterNextStage();
    // The running level's lessons are over or given up.
    void ClearState();
    const GuideConfig* curConfig = nullptr;
    GuideStage curGuideStage = GuideStage::None;

    // What the hand points at: a skill, or a tower, which lies below its number. They move with a display that changes its
    // size, and skills with a banner.
    struct HandTarget {
        Ref<SceneObject> node;
        float below = 0;
        Vec3 Place() const { return node->transform.Position() - Vec3(0, below, 0); }
    };
    // From where to where it moves.
    using HandPath = std::array<HandTarget, 2>;
    // From the player's first tower to the neighbour that is furthest away from the viewer; the others hide.
    HandPath GetStartAndEndInConnect();
    // From the player's strongest tower to a neighbour.
    HandPath GetStartAndEndInUpgrade();
    // The tower on which the third skill is shown; none when the player's commander needs no target.
    std::optional<HandTarget> GetEndPosInSkill() const;

    // No tower grows by itself until the level ends.
    void SetTowerUpgradeStage();
    // After a second lines can be drawn again and the next stage begins.
    void GuildeCanDraw();
    void OnLineCutEvent();
    // Asked once a second whether the tower to be filled is full.
    void OnStarMaxScore();

private:
    void AddNeighbours(const Tower& tower);
    // Of those in endGuideList, the first of them or all.
    void ShowTowers(std::initializer_list<const Tower*> shown);
    void ShowAllTowers();
    Routine DrawAgain();

    Ref<Tower> tower_end;                 // the hand's target
    std::vector<Ref<Tower>> endGuideList; // whose pictures the lessons switch
    Ref<RunningRoutine> drawingAgain_;
};

}

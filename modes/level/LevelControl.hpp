#pragma once
#include "engine/render/Camera.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "modes/config/Rows.hpp"
#include "modes/level/LevelGrid.hpp"

namespace Proj_morlu {

namespace Fight {
class CharacterBase;
class SkillBase;
}

// Builds a level (its place and the cells of both camps) and leads the round from one phase to the next. ActiveUpdate
// tells whether the fight is running.
class LevelControl : public ControlBase<LevelControl> {
public:
    int LevelId() const;
    std::int64_t Gold() const;
    int MapId() const; // the place of the level
    // The row being played. After the last one, it is the last one again.
    int ConfigLevelId = 0;
    const LevelConfig* Config() const;

    // Objects of the level's scene.
    Ref<Camera> LevelCamera;
    Ref<SceneObject> Plane, PlayerArea, EnmeyArea;
    // The point on the ground that the camera sees at this point of the screen.
    std::optional<Vec3> GroundPoint(Vec2 screenPoint) const;

    // Pays the player, moves on to the next level and saves.
    void CountVictory();

    // The steps of the round. Each ends by sending the message for the next phase.
    void StartLevel();
    void Relax_Start();
    void Relax_LevelPass();
    void Relax_Fail();
    void Relax_ReStart();

    // Zero if there is no such cell.
    Vec3 GetGridPos(Fight::CampType camp, Cell cell, bool local) const;
    // The player's cell at this point in the world, or no cell; and the nearest one.
    Cell GetGridIndexByPos(Vec3 world) const { return playerGrid_.At(world); }
    Cell GetGridIndexNearest(Vec3 world) const { return playerGrid_.Nearest(world); }
    // Lights up one of the player's cells, or none.
    void ShowGridHeightLight(Cell cell) { playerGrid_.ShowLight(cell); }

    // The gold that blows have earned in this level.
    std::int64_t LevelHurtToReward() const { return levelHurtToReward_; }
    // Pays the player for a blow.
    void CharacterUnderAttack(Fight::CharacterBase& hit, const Fight::SkillBase& skill);
    // A new label with the creature's stars.
    Ref<SceneObject> GetCharacterStar(int characterId) const;

    void OnInit() override;
    void OnDispose() override;

private:
    Routine LoadScene();
    void OnSceneLoaded(Own<ResourcesInfo> scene);
    Routine Build();
    void OnPlaceLoaded(Own<ResourcesInfo> place);
    void OnCellMarksLoaded(Own<ResourcesInfo> marks) { cellMarks_ = marks; }
    void OnCellLightLoaded(Own<ResourcesInfo> light) { cellLight_ = light; }
    void ChangeState(GameState::GameState state);

    std::int64_t levelHurtToReward_ = 0;
    Own<ResourcesInfo> cellMarks_, cellLight_;
    LevelGrid playerGrid_, enemyGrid_;
};

}

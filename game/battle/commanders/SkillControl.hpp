#pragma once
#include "engine/physics/Physics.hpp"
#include "engine/render/Camera.hpp"
#include "framework/core/IControl.hpp"
#include "framework/core/NormalPool.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/commanders/CommanderBase.hpp"
#include <map>

namespace Proj_vekt {

class Tower;
namespace UI::MainMenu {
class SkillItem;
}

// Which towers have arrows above them while a skill is dragged: blue for the player's, red for the others.
enum class PointState { None, Blue, Red, Both };

// The commanders in the battle. Uses the player's skills when they are tapped or dragged on the skill bar, and tells
// towers, lines and soldiers how the running skills of both sides affect them:
//
//     float rate = SkillControl::I().GetSpawnRate(tower.CampID, 1);
//     bool fast = SkillControl::I().IsCampUsing(SkillType::Rush, soldier.CampID);
//
// Without a commander, as in tests of just the battle, all values stay the same.
class SkillControl : public ControlBase<SkillControl> {
public:
    // Battle values, as changed by both commanders.
    float GetSpawnRate(int camp, float value) const;
    float GetSoldierSpeed(int camp, float value) const;
    int GetSoldierAttack(int camp, int value) const;
    int GetSoldierReinforceValue(int camp, int value) const;
    int GetSoldierOccupyValue(int camp, int value) const;
    // Whether this camp is using the skill, or another camp is using it against this one. For marks and states.
    bool IsCampUsing(SkillType type, int camp) const;
    bool IsUsedAgainst(SkillType type, int camp) const;
    // How many troops a tower of this camp loses each second while it is marked by Aim.
    int GetAimLoss(int camp) const;

    // Uses one of the player's skills, which costs one of its tools unless it is free. Returns whether it has begun.
    bool Execute(SkillType type, bool free);
    // Whether Execute would start it now.
    bool CanExecute(SkillType type) const;

    Own<CommanderBase> commanderSkill; // the player's, set on Enter
    Ref<CommanderBase> opponent;       // the other side's, while there is one
    int curCommanderId = 1;
    bool haveUseSkill = false; // since this was last cleared

    // The drag from the skill bar. Until it ends, touches don't draw or cut lines.
    bool isInDragSkillUse = false;
    PointState pointState = PointState::None;
    Ref<Tower> TargetTower; // under the finger or the icon above it; using the skill clears it

    // The cells of the skill bar.
    void AddItem(int index, Ref<UI::MainMenu::SkillItem> item);
    Ref<UI::MainMenu::SkillItem> GetItem(int index) const;
    void SetItemMaskProgress(int index, float progress);
    // A touch there is meant for a skill, not for what lies behind it.
    bool IsOnSkillBar(float x, float y) const;

    // What the ray through this point of the screen, in pixels, hits first on that layer.
    RayHit GetRaycastHit(float x, float y, Ref<Camera> camera, std::string_view layerName) const;

    // Where skills get the objects they throw, and the parent of what they put on the field.
    NormalPool pool;
    Ref<SceneObject> tran_effectRoot;

    void OnGamePlayState(Constant::PlayStateEnum state);

    // A step of the battle, for the commanders of both sides.
    void Step(float seconds);

    void OnInit() override;
    void OnDispose() override;

private:
    void CreateCommander();
    void ResetSkills();
    // Of both sides; either may be missing.
    std::array<Own<CommanderBase>, 2> Commanders() const {
        return {commanderSkill, Own<CommanderBase>(opponent.Get())};
    }

    void ListenToTouches(bool on);
    void OnTouchBegin(float x, float y);
    void OnTouchMove(float x, float y);
    void OnTouchEnd(float x, float y);
    void FindTarget(float x, float y);
    void CancelDrag();
    void EndDrag();
    // Only third skills can be dragged.
    Ref<SkillBase> DraggedSkill() const { return commanderSkill->GetSkill(3); }

    std::map<int, Own<CommanderBase>> commanderDict; // all commanders the player has fought with
    std::array<Ref<UI::MainMenu::SkillItem>, 3> arr_skillItem;
    Ref<UI::MainMenu::SkillItem> dragSkillItem;
    Ref<SceneObject> towerMarker; // under the tower that would be hit
    bool isHaveSkillTarget = false;
};

}

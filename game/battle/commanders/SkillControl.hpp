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

// Over which towers arrows point while a skill is dragged: blue over those of the player, red over the others.
enum class PointState { None, Blue, Red, Both };

// The commanders of the battle. It uses the player's skills, tapped or dragged from the skill bar, and tells towers, lines
// and soldiers what the running skills of both sides do to them:
//
//     float rate = SkillControl::I().GetSpawnRate(tower.CampID, 1);
//     bool fast = SkillControl::I().IsCampUsing(SkillType::Rush, soldier.CampID);
//
// Without a commander, as in tests of the battle alone, all values stay as they are.
class SkillControl : public ControlBase<SkillControl> {
public:
    // The values of the battle, through both commanders.
    float GetSpawnRate(int camp, float value) const;
    float GetSoldierSpeed(int camp, float value) const;
    int GetSoldierAttack(int camp, int value) const;
    int GetSoldierReinforceValue(int camp, int value) const;
    int GetSoldierOccupyValue(int camp, int value) const;
    // A skill that helps this camp runs; or one that another camp uses against it. For marks and states.
    bool IsCampUsing(SkillType type, int camp) const;
    bool IsUsedAgainst(SkillType type, int camp) const;
    // The troops that an aimed tower of this camp loses each second.
    int GetAimLoss(int camp) const;

    // Uses a skill of the player: one tool of it is spent, unless it is free. Answers whether the skill has started.
    bool Execute(SkillType type, bool free);
    // Whether that would start it now.
    bool CanExecute(SkillType type) const;

    Own<CommanderBase> commanderSkill; // the player's, from Enter on
    Ref<CommanderBase> opponent;       // that of the other side, while there is one
    int curCommanderId = 1;
    bool haveUseSkill = false; // since somebody has cleared it

    // The drag from the skill bar. The lines of the field leave touches alone meanwhile.
    bool isInDragSkillUse = false;
    PointState pointState = PointState::None;
    Ref<Tower> TargetTower; // below the finger; the use of a skill takes it

    // The cells of the skill bar.
    void AddItem(int index, Ref<UI::MainMenu::SkillItem> item);
    Ref<UI::MainMenu::SkillItem> GetItem(int index) const;
    void SetItemMaskProgress(int index, float progress);
    // A finger there means a skill and nothing behind it.
    bool IsOnSkillBar(float x, float y) const;

    // What a point of the screen, in pixels, hits first on that layer.
    RayHit GetRaycastHit(float x, float y, Ref<Camera> camera, std::string_view layerName) const;

    // Where skills take what flies, and the place of what they put on the field.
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
    // Those that are dragged are always the third ones.
    Ref<SkillBase> DraggedSkill() const { return commanderSkill->GetSkill(3); }

    std::map<int, Own<CommanderBase>> commanderDict; // all that the player has fought with
    std::array<Ref<UI::MainMenu::SkillItem>, 3> arr_skillItem;
    Ref<UI::MainMenu::SkillItem> dragSkillItem;
    Ref<SceneObject> towerMarker; // under the tower that would be hit
    bool isHaveSkillTarget = false;
};

}

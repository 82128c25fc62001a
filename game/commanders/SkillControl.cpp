#include "game/commanders/SkillControl.hpp"
#include "game/shell/GameModule.hpp"

namespace Proj_vekt {

namespace {

// The value as the player's commander and then the opponent's change it.
template<class T, class Change>
T ThroughBoth(T value, const Change& change) {
    const SkillControl& control = SkillControl::I();
    for (const Ref<CommanderBase>& commander : {Ref<CommanderBase>(control.commanderSkill), control.opponent})
        if (commander) value = change(*commander, value);
    return value;
}

}

float SkillControl::GetSpawnRate(int camp, float value) const {
    return ThroughBoth(value, [&](CommanderBase& by, float value) { return by.GetSpawnRate(camp, value); });
}

float SkillControl::GetSoldierSpeed(int camp, float value) const {
    return ThroughBoth(value, [&](CommanderBase& by, float value) { return by.GetSoldierSpeed(camp, value); });
}

int SkillControl::GetSoldierAttack(int camp, int own) const {
    return ThroughBoth(own, [&](CommanderBase& by, int value) { return by.GetSoldierAttack(camp, own, value); });
}

int SkillControl::GetSoldierReinforceValue(int camp, int own) const {
    return ThroughBoth(own,
                       [&](CommanderBase& by, int value) { return by.GetSoldierReinforceValue(camp, own, value); });
}

int SkillControl::GetSoldierOccupyValue(int camp, int own) const {
    return ThroughBoth(own, [&](CommanderBase& by, int value) { return by.GetSoldierOccupyValue(camp, own, value); });
}

bool SkillControl::IsCampUsing(SkillType type, int camp) const {
    return ThroughBoth(
        false, [&](CommanderBase& by, bool uses) { return uses || (by.campId == camp && by.IsSkillInUse(type)); });
}

bool SkillControl::IsUsedAgainst(SkillType type, int camp) const {
    return ThroughBoth(
        false, [&](CommanderBase& by, bool uses) { return uses || (by.campId != camp && by.IsSkillInUse(type)); });
}

int SkillControl::GetAimLoss(int camp) const {
    return ThroughBoth(0, [&](CommanderBase& by, int loss) {
        const Ref<SkillBase> aim = by.campId == camp ? nullptr : by.GetSkill(SkillType::Aim);
        return aim && aim->inSkill ? loss + static_cast<int>(aim->args[0]) : loss;
    });
}

bool SkillControl::Execute(SkillType type, bool free) { return false; }
void SkillControl::AddItem(int index, Ref<UI::MainMenu::SkillItem> item) { arr_skillItem.at(index) = item; }
Ref<UI::MainMenu::SkillItem> SkillControl::GetItem(int index) const { return arr_skillItem.at(index); }
void SkillControl::SetItemMaskProgress(int index, float progress) {}

RayHit SkillControl::GetRaycastHit(float x, float y, Ref<Camera> camera, std::string_view layerName) const {
    return Raycast(camera->ScreenRay({x, y}), std::numeric_limits<float>::infinity(),
                   Constant::Layers::GetLayerID(layerName));
}

void SkillControl::OnGamePlayState(Constant::PlayStateEnum state) {}
void SkillControl::OnInit() {}
void SkillControl::Updata(float elapseSeconds, float realElapseSeconds) {}
void SkillControl::OnDispose() {}

}

#include "game/battle/commanders/SkillControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/RectQueries.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/screens/SkillUI.hpp"
#include <algorithm>

namespace Proj_vekt {

using Constant::PlayStateEnum;
using UI::MainMenu::SkillItem, UI::MainMenu::SkillUI;

namespace {

// Lets the player's commander change the value, then the opponent's.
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

// ---- Using a skill

bool SkillControl::CanExecute(SkillType type) const {
    // Videos pause the level, so Pause is fine. But a video may end after the level, or while a boss is still rising.
    const PlayStateEnum state = LevelControl::I().CurPlayState;
    const bool isPlayed = state == PlayStateEnum::Running || state == PlayStateEnum::Pause;
    return isPlayed && commanderSkill && !commanderSkill->IsSkillInUse(type) && commanderSkill->IsSkillEffective(type);
}

bool SkillControl::Execute(SkillType type, bool free) {
    const int tool = SkillTypeExtend::ToTool(type);
    if (!CanExecute(type)) {
        // The player has already earned the free use, so it isn't lost.
        if (free) ToolControl::I().ToolChange(tool, 1, true, std::string(Constant::Global::WatchAD));
        return false;
    }
    if (!free) ToolControl::I().ToolChange(tool, -1, true, "");
    haveUseSkill = true;
    MsgDispatcher::SendMessage(Constant::Event::UseSkill);
    commanderSkill->ExecuteSkillByType(type);
    const MineStatisticsEventConfig& events = GameModule::Config().mineStatisticsEventConfig;
    GameStatisticsExpansion::AddEventCount(events.DailyUseProp, 1);
    GameStatisticsExpansion::AddEventCount(events.UseProp, tool, 1);
    return true;
}

void SkillControl::AddItem(int index, Ref<SkillItem> item) { arr_skillItem.at(index) = item; }

Ref<SkillItem> SkillControl::GetItem(int index) const { return arr_skillItem.at(index); }

void SkillControl::SetItemMaskProgress(int index, float progress) {
    if (Ref<SkillItem> item = GetItem(index)) item->SetProgress(progress);
}

static bool IsOnCell(const Ref<SkillItem>& item, Vec2 point) {
    return item && item->sceneObject && ContainsScreenPoint(*item->sceneObject, point, GameModule::UI().UICamera);
}

bool SkillControl::IsOnSkillBar(float x, float y) const {
    return std::ranges::any_of(arr_skillItem, [&](const Ref<SkillItem>& item) { return IsOnCell(item, {x, y}); });
}

// ---- The drag from the skill bar

RayHit SkillControl::GetRaycastHit(float x, float y, Ref<Camera> camera, std::string_view layerName) const {
    if (!camera) return {};
    return Raycast(camera->ScreenRay({x, y}), std::numeric_limits<float>::infinity(),
                   Constant::Layers::GetLayerID(layerName));
}

void SkillControl::ListenToTouches(bool on) {
    InputManager::RemoveTouchBeginListener({this, &SkillControl::OnTouchBegin});
    InputManager::RemoveTouchMoveListener({this, &SkillControl::OnTouchMove});
    InputManager::RemoveTouchEndListener({this, &SkillControl::OnTouchEnd});
    InputManager::RemoveTouchCancelListener({this, &SkillControl::CancelDrag});
    if (!on) return;
    InputManager::AddTouchBeginListener({this, &SkillControl::OnTouchBegin});
    InputManager::AddTouchMoveListener({this, &SkillControl::OnTouchMove});
    InputManager::AddTouchEndListener({this, &SkillControl::OnTouchEnd});
    InputManager::AddTouchCancelListener({this, &SkillControl::CancelDrag});
}

namespace {

constexpr float CoverHeight = 50;

// Holds the icon a little above the finger, so that it can be seen.
void HoldCover(Ref<SkillItem> item, float x, float y) {
    if (!item) return;
    const Camera& camera = *GameModule::UI().UICamera;
    const float depth = camera.WorldToScreen(item->transform().Position()).z; // as deep as its cell
    item->SetCoverPosition(false, camera.ScreenToWorld({x, y + CoverHeight, depth}));
}

}

void SkillControl::OnTouchBegin(float x, float y) {
    isHaveSkillTarget = false;
    if (LevelControl::I().CurPlayState != PlayStateEnum::Running) return;
    const RayHit hit = GetRaycastHit(x, y, GameModule::UI().UICamera, Constant::Layers::Scenes11);
    if (!hit) return;
    const Ref<SceneObject> cell = hit.collider->Node().Parent();
    const auto item = std::ranges::find_if(
        arr_skillItem, [&](const Ref<SkillItem>& item) { return item && item->sceneObject == cell; });
    if (item == arr_skillItem.end() || commanderSkill->IsSkillInUse(static_cast<int>(item - arr_skillItem.begin()) + 1))
        return;
    if (GameModule::UI().IsCovered({x, y}, cell)) return;
    dragSkillItem = *item;
    isInDragSkillUse = true;
    TargetTower = nullptr;

    constexpr int BlueMarker = 14, RedMarker = 15;
    const int targetType = DraggedSkill()->targetType;
    pointState = targetType == OwnTowers     ? PointState::Blue
                 : targetType == OtherTowers ? PointState::Red
                 : targetType == AnyTower    ? PointState::Both
                                             : PointState::None;
    if (pointState != PointState::None)
        towerMarker = LoadPrefabControl::I().GetEntityObject(targetType == OtherTowers ? RedMarker : BlueMarker, true);
    if (towerMarker) towerMarker->SetActive(false);
    if (Ref<IDragBegin> skill = DraggedSkill().As<IDragBegin>()) skill->OnDragBeginHandle();
    HoldCover(dragSkillItem, x, y);
}

void SkillControl::OnTouchMove(float x, float y) {
    if (!isInDragSkillUse || LevelControl::I().CurPlayState != PlayStateEnum::Running) return;
    FindTarget(x, y);
    if (Ref<IDragMove> skill = DraggedSkill().As<IDragMove>()) skill->OnDragMoveHandle(x, y);
    HoldCover(dragSkillItem, x, y);
}

// Players aim with the finger or with the icon above it. On the skill's own cell they put it back.
void SkillControl::FindTarget(float x, float y) {
    const bool isBack = IsOnCell(dragSkillItem, {x, y});
    TargetTower = nullptr;
    for (float above : {0.0f, CoverHeight}) {
        if (TargetTower || isBack) break;
        const RayHit hit = GetRaycastHit(x, y + above, GameControl::I().GameCamera, Constant::Layers::GamePlayer1);
        const Ref<Tower> tower = hit ? LevelControl::I().GetTowerByGameObj(&hit.collider->Node()) : nullptr;
        if (tower && AimedSkill::IsTarget(DraggedSkill()->targetType, *tower)) TargetTower = tower;
    }
    isHaveSkillTarget = TargetTower != nullptr;
    if (!towerMarker) return;
    towerMarker->SetActive(isHaveSkillTarget);
    if (isHaveSkillTarget) towerMarker->transform.SetPosition(TargetTower->V3_pos() + Vec3(0, 0.01f, 0));
}

void SkillControl::OnTouchEnd(float x, float y) {
    if (!isInDragSkillUse || LevelControl::I().CurPlayState != PlayStateEnum::Running) return;
    OnTouchMove(x, y); // in slow frames the last move comes together with the end
    const Ref<SkillBase> skill = DraggedSkill();
    if (Ref<IDragEnd> placed = skill.As<IDragEnd>()) isHaveSkillTarget = placed->OnDragEndHandle(x, y);
    const bool use = isHaveSkillTarget;
    const Ref<SkillItem> item = dragSkillItem;
    EndDrag();
    if (!use) return;
    if (ToolControl::I().GetItemCountById(SkillTypeExtend::ToTool(skill->type)) > 0)
        Execute(skill->type, false);
    else if (item)
        item->VideoClickOrGoldBuy();
}

void SkillControl::CancelDrag() {
    if (!isInDragSkillUse) return;
    if (Ref<IDragEnd> placed = DraggedSkill().As<IDragEnd>()) placed->OnDragCancelHandle();
    EndDrag();
}

void SkillControl::EndDrag() {
    pointState = PointState::None;
    isHaveSkillTarget = false;
    isInDragSkillUse = false;
    if (dragSkillItem) dragSkillItem->SetCoverPosition(true, {});
    if (towerMarker) towerMarker->SetActive(false);
    dragSkillItem = nullptr;
    towerMarker = nullptr;
}

// ---- The level

void SkillControl::OnGamePlayState(PlayStateEnum state) {
    if (state != PlayStateEnum::Running) CancelDrag();
    switch (state) {
    case PlayStateEnum::First: tran_effectRoot = NewObject("tran_effectRoot"); break;
    case PlayStateEnum::Enter:
        CreateCommander();
        if (LevelControl::I().CurLevel() > 5) GameModule::UI().Show<SkillUI>({true});
        break;
    case PlayStateEnum::StartPlay: ListenToTouches(true); break;
    case PlayStateEnum::Victory:
    case PlayStateEnum::Defeat:
        GameModule::UI().Close<SkillUI>();
        ResetSkills();
        break;
    case PlayStateEnum::Again:
        ListenToTouches(false);
        ResetSkills();
        break;
    case PlayStateEnum::Exit:
        GameModule::UI().Close<SkillUI>();
        ListenToTouches(false);
        ResetSkills();
        break;
    default: break;
    }
}

void SkillControl::CreateCommander() {
    const int saved = GameModule::LocalData()->UsedCommanderId();
    curCommanderId = GameModule::Config().dicCommander.Find(saved) ? saved : 1;
    Own<CommanderBase>& commander = commanderDict[curCommanderId];
    if (!commander) commander = CommanderBase::Create(curCommanderId);
    commanderSkill = commander;
    commanderSkill->Init(curCommanderId, Constant::Global::PlayCampID);
}

void SkillControl::ResetSkills() {
    TargetTower = nullptr;
    for (const Own<CommanderBase>& commander : Commanders())
        if (commander) commander->Reset();
    for (const Own<Tower>& tower : LevelControl::I().list_tower) tower->ResetSkillState();
    WayLineControl::I().RefreshSoldierStates();
    EffectControl::I().StopAllEffect();
}

void SkillControl::OnInit() {
    constexpr int Capacity = 300;
    constexpr float ExpireSeconds = 10;
    const Ref<SceneObject> root = NewObject("bulletPool");
    TheWorld().Keep(root);
    root->SetActive(false);
    pool.CreateObjectPool("bulletPool", Capacity, ExpireSeconds, root);
}

void SkillControl::Step(float seconds) {
    for (const Own<CommanderBase>& commander : Commanders())
        if (commander) commander->Updata(seconds);
}

void SkillControl::OnDispose() {
    ListenToTouches(false);
    for (const auto& [id, commander] : commanderDict) commander->Reset();
    pool.DestroyObjectPool();
}

}

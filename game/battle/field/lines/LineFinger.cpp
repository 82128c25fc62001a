#include "game/battle/field/lines/LineFinger.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/Layers.hpp"
#include "framework/core/InputManager.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/guide/GuideControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

constexpr int GroundModel = 1, CutModel = 12, RingModel = 13;
// How far beside a tower a finger still means it. Less at the beginning, when it may also be about to cut a line.
constexpr float StartReach = 0.05f, TargetReach = 0.08f;

int Towers() { return LayerMask(Constant::Layers::GamePlayer1); }
RayHit HitBelow(float x, float y, std::string_view layer) {
    return SkillControl::I().GetRaycastHit(x, y, GameControl::I().GameCamera, layer);
}
Ref<SceneObject> TowerBelow(float x, float y) {
    const RayHit hit = HitBelow(x, y, Constant::Layers::GamePlayer1);
    return hit ? &hit.collider->Node() : nullptr;
}
Tower* TowerOf(Ref<SceneObject> object) { return object ? LevelControl::I().GetTowerByGameObj(object) : nullptr; }
// A thumb hides what it touches: just beside a tower, it means the tower, too.
Ref<SceneObject> TowerBeside(float x, float y, float reach) {
    Ref<Camera> camera = GameControl::I().GameCamera;
    if (!camera) return nullptr;
    const Ray sight = camera->ScreenRay({x, y});
    for (const Ref<Collider>& each : OverlapCapsule(sight.origin, sight.At(camera->farPlane), reach, Towers()))
        if (TowerOf(&each->Node())) return &each->Node();
    return nullptr;
}
// A line may also end on a tower's number, even just beside the tower that stands behind it.
Ref<SceneObject> TargetBelow(float x, float y) {
    constexpr float NumberHeight = 0.35f;
    if (Ref<SceneObject> object = TowerBelow(x, y)) return object;
    Ref<Camera> camera = GameControl::I().GameCamera;
    if (!camera) return nullptr;
    const float pixelsPerUnit = static_cast<float>(TheScreen().Height()) / (2 * camera->orthographicSize);
    if (Ref<SceneObject> object = TowerBelow(x, y - NumberHeight * pixelsPerUnit)) return object;
    return TowerBeside(x, y, TargetReach);
}
bool SendsForPlayer(const Tower* tower) {
    return tower && tower->CampID() == LevelControl::I().PlayerCampID && tower->soldierType() != SoldierType::Arrow;
}
void Vibrate(int level) { SDKToolManager::Instance()->VibrateStatic_Override(50, level); }
Color PlayerColor() { return LevelControl::I().GetCampColor(LevelControl::I().PlayerCampID); }

}

void LineFinger::Listen() {
    InputManager::AddTouchBeginListener({this, &LineFinger::OnBegin});
    InputManager::AddTouchMoveListener({this, &LineFinger::OnMove});
    InputManager::AddTouchEndListener({this, &LineFinger::OnEnd});
    InputManager::AddTouchCancelListener({this, &LineFinger::Cancel});
    MsgDispatcher::AddEventListener(Constant::Event::StarOccupy, {this, &LineFinger::OnStarOccupy});
}
void LineFinger::StopListening() {
    InputManager::RemoveTouchBeginListener({this, &LineFinger::OnBegin});
    InputManager::RemoveTouchMoveListener({this, &LineFinger::OnMove});
    InputManager::RemoveTouchEndListener({this, &LineFinger::OnEnd});
    InputManager::RemoveTouchCancelListener({this, &LineFinger::Cancel});
    MsgDispatcher::RemoveEventListener(Constant::Event::StarOccupy, {this, &LineFinger::OnStarOccupy});
}

void LineFinger::CreateMarks() {
    if (groundPlane) return;
    LoadPrefabControl& models = LoadPrefabControl::I();
    groundPlane = models.GetEntityObject(GroundModel, true);
    lineCircle.SetRing(models.GetEntityObject(RingModel, true));
    cutMarker = models.GetEntityObject(CutModel, true);
    if (cutMarker) cutMarker->SetActive(false);
}

void LineFinger::Cancel() {
    isDragging = false;
    dragStartObj = dragTargetObj = nullptr;
    dragStartTower = nullptr;
    wayFromBeside.clear();
    if (cutMarker) cutMarker->SetActive(false);
    lineCircle.Clear();
}

void LineFinger::OnStarOccupy(const Values& args) {
    if (dragStartTower && FirstOf<Ref<Tower>>(args) == dragStartTower) Cancel();
}

bool LineFinger::Listens() const {
    return LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running && WayLineControl::I().CanDraw &&
           !SkillControl::I().isInDragSkillUse;
}

bool LineFinger::FindGround(float x, float y, Vec3& point) const {
    const RayHit hit = HitBelow(x, y, Constant::Layers::Scenes10);
    if (!hit || &hit.collider->Node() != groundPlane.Get()) return false;
    point = hit.point;
    return true;
}

// ---- Begin

void LineFinger::OnBegin(float x, float y) {
    if (!Listens() || SkillControl::I().IsOnSkillBar(x, y) || GameModule::UI().IsCovered({x, y})) return;
    Cancel();
    const Ref<SceneObject> below = TowerBelow(x, y), beside = below ? nullptr : TowerBeside(x, y, StartReach);
    if (below) PlaySound(AudioDefine::startConect);
    if (SendsForPlayer(TowerOf(below))) return BeginLine(below);
    Vec3 point;
    if (!FindGround(x, y, point)) return;
    if (SendsForPlayer(TowerOf(beside))) BeginLine(beside);
    if (isDragging) { // from a tower beside the finger
        PlaySound(AudioDefine::startConect);
        wayFromBeside = {point};
        return;
    }
    dragStartPos = dragCurPos = point;
    isDragging = true;
    if (cutMarker) cutMarker->transform.SetPosition(dragCurPos);
}

void LineFinger::BeginLine(Ref<SceneObject> object) {
    Tower* tower = TowerOf(object);
    if (!tower->IsCanAddLine()) return; // ignores this touch until the finger is lifted
    bool mustBeFull = LevelControl::I().CurLevel() == 2 && GuideControl::I().curGuideStage == GuideStage::TowerUpgrade;
    if (mustBeFull && !tower->IsMaxScore()) return;
    dragStartObj = object;
    dragStartTower = tower;
    dragStartPos = dragCurPos = object->transform.Position();
    isDragging = true;
    Vibrate(1);
    lineCircle.DrawParaLine(dragStartPos, dragStartPos, PlayerColor(), true, nullptr);
}

// ---- Move

void LineFinger::OnMove(float x, float y) {
    Vec3 point;
    if (!Listens() || !isDragging || !FindGround(x, y, point)) return;
    dragPrevPos = std::exchange(dragCurPos, point);
    if (!dragStartObj) return MoveCut();
    if (wayFromBeside.empty()) return MoveLine(TargetBelow(x, y));
    wayFromBeside.push_back(point);
    MoveLine(TowerBelow(x, y));
}

void LineFinger::MoveCut() {
    if (cutMarker) {
        cutMarker->SetActive(true);
        cutMarker->transform.SetPosition(dragCurPos + Vec3(0, 0.02f, 0));
    }
    Cut(dragPrevPos, dragCurPos);
}

void LineFinger::Cut(Vec3 from, Vec3 to) {
    RayHit hit = Linecast(from, to, LayerMask(Constant::Layers::GameNPC1));
    if (!hit) return;
    Ref<WayLine> line = WayLineControl::I().GetWayLineEntity(&hit.collider->Node());
    if (!line) return;
    PlaySound(AudioDefine::lineoff01);
    Vibrate(2);
    line->RemoveLine(LevelControl::I().PlayerCampID);
}

// The first thing in the way becomes the target if it is a tower that can be reached. Otherwise it blocks the line.
void LineFinger::MoveLine(Ref<SceneObject> below) {
    bool onTower = TowerOf(below) && below != dragStartObj;
    Ref<SceneObject> nearest = NearestInWay(onTower ? below->transform.Position() : dragCurPos);
    const bool mayCut = !onTower && !wayFromBeside.empty();
    const bool connects = !mayCut && nearest && TowerOf(nearest) && (nearest == below || CanReach(nearest));
    dragTargetObj = connects ? nearest : nullptr;
    lineCircle.DrawParaLine(dragStartPos, dragCurPos, PlayerColor(), !nearest || dragTargetObj, dragTargetObj);
}

Ref<SceneObject> LineFinger::NearestInWay(Vec3 end) const {
    Ref<SceneObject> nearest;
    float least = std::numeric_limits<float>::max();
    for (const Ref<Collider>& collider : OverlapCapsule(dragStartPos, end, WayLineControl::WayRadius, Towers())) {
        Ref<SceneObject> object = &collider->Node();
        float distance = Distance(object->transform.Position(), dragStartPos);
        if (object == dragStartObj || distance > least) continue;
        nearest = object;
        least = distance;
    }
    return nearest;
}

bool LineFinger::CanReach(Ref<SceneObject> tower) const {
    return std::ranges::all_of(
        OverlapCapsule(dragStartPos, tower->transform.Position(), WayLineControl::WayRadius, Towers()),
        [&](const Ref<Collider>& each) { return &each->Node() == tower.Get() || &each->Node() == dragStartObj.Get(); });
}

// ---- End

void LineFinger::OnEnd(float x, float y) {
    if (SkillControl::I().isInDragSkillUse) return;
    OnMove(x, y); // in slow frames the last move comes together with the end
    if (!dragTargetObj)
        for (std::size_t i = 1; i < wayFromBeside.size(); ++i) Cut(wayFromBeside[i - 1], wayFromBeside[i]);
    Tower *from = dragStartTower.Get(), *to = TowerOf(dragTargetObj);
    if (from && to && from != to && from->IsActive() && from->IsCanAddLine())
        if (Ref<WayLine> line = WayLineControl::I().GetWayLineByTwoTower(*from, *to)) {
            PlaySound(AudioDefine::lineon01);
            Vibrate(2);
            line->SetLineState(*from, *to);
        }
    Cancel();
}

}

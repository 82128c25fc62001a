#include "game/battle/scene/PlayerControl.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Screen.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/scene/ScreenModel.hpp"

namespace Proj_vekt {
namespace {

constexpr int Kinds = 3;
// How far a finger moves for a whole turn, and what part of that is enough.
constexpr float SwipeRange = 200, EnoughOfTurn = 0.3f;
constexpr const char* IdleControllers[] = {"normal_idle", "defense_idle", "attack_idle"};

// The stands for upgrades are in the order of their tabs: attack comes before defence.
constexpr std::size_t StandOf[] = {0, 2, 1};

int Next(int troopType) { return troopType % Kinds + 1; }
int Previous(int troopType) { return (troopType + 1) % Kinds + 1; }

}

void PlayerControl::OnInit() {
    Listen(Constant::Event::LoadGameScreen, {this, &PlayerControl::OnLoadGameScreen});
    Listen(GlobalEventType::RotateSoldier, {this, &PlayerControl::OnRotateSoldier});
}

// --- The models

void PlayerControl::OnLoadGameScreen(const Values&) {
    UpdateManager::Instance()->StartRoutine(GameControl::I().InitScene());
    UpdateManager::Instance()->StartRoutine(LoadModel());
}

Routine PlayerControl::LoadModel() {
    co_await Until([] { return GameControl::I().LoadSceneOver(); });
    const GameSceneMono& scene = *GameControl::I().SceneRoot;
    const Ref<SceneObject> groups[] = {scene.NormalGroup, scene.DefenseGroup, scene.AttackGroup};
    for (int type = 1; type <= Kinds; ++type) {
        Troop& troop = TroopOf(type);
        troop.group = groups[type - 1];
        troop.place = troop.group->transform.Position();
        if (Ref<SceneObject> stand = scene.upgradeuiRoot->Child(StandOf[type - 1])) troop.stand = stand->Child(0);
        for (const auto& [id, skin] : GameModule::Config().dicSkin)
            if (skin.skinType == type) AddModel(type, id);
        co_await EndOfFrame();
    }
    for (int type = 1; type <= Kinds; ++type) ChangeSkinUse(type, UsedSkin(type));
    LevelControl::I().isSceneFinish = true;
}

void PlayerControl::AddModel(int troopType, int skinId) {
    Troop& troop = TroopOf(troopType);
    int modelId = GameModule::Config().dicSkin.Find(skinId)->prefabId;
    Ref<SceneObject> model = LoadPrefabControl::I().InstantiatePrefabByRes(modelId, troop.group);
    if (!model) return;
    const SkinSpecailAniConfig* special = GameModule::Config().dicSkinSpecailAni.Find(skinId);
    if (Ref<Animator> animator = model->Get<Animator>())
        animator->SetController(
            LoadPrefabControl::I().GetController(special ? special->aniName : IdleControllers[troopType - 1]));
    BringNear(*model, *troop.group);
    Ref<BoxCollider> box = model->Add<BoxCollider>();
    box->center = {0, 0.08f, 0};
    box->size = {0.12f, 0.15f, 0.12f};
    model->SetActive(false);
    troop.models[modelId % 100] = model;
}

int PlayerControl::UsedSkin(int troopType) const {
    return GameModule::LocalData()->GetSkinUse(static_cast<SoldierType>(troopType));
}

void PlayerControl::ChangeSkinUse(int troopType, int skinNo) {
    OrderedMap<int, Ref<SceneObject>>& models = TroopOf(troopType).models;
    int shown = ShownSkin(troopType, skinNo);
    for (const auto& [number, model] : models) model->SetActive(number == shown);
    GameModule::LocalData()->SetSkinUse(static_cast<SoldierType>(troopType), skinNo);
}

// New players haven't chosen a skin yet, so they see the first one.
int PlayerControl::ShownSkin(int troopType, int skinNo) {
    const OrderedMap<int, Ref<SceneObject>>& models = TroopOf(troopType).models;
    return models.Has(skinNo) || models.Empty() ? skinNo : models.At(0).first;
}

void PlayerControl::MoveMenuSoldier(bool on) {
    GameControl::I().CheckUpgradeCamera(on);
    for (int type = 1; type <= Kinds; ++type) {
        Troop& troop = TroopOf(type);
        Ref<SceneObject> model = troop.models.Get(ShownSkin(type, UsedSkin(type))),
                         place = on ? troop.stand : troop.group;
        if (!model || !place) continue;
        model->SetParent(place, KeepPose::Local);
        model->transform.SetLocalPosition({});
        model->transform.SetLocalRotation(Quat(1, 0, 0, 0));
        model->transform.SetLocalScale(Vec3(1));
    }
}

int PlayerControl::GetSkinEntityByType(int troopType, int skinNo) const {
    bool known = troopType >= 1 && troopType <= Kinds;
    if (known && skinNo == 0) skinNo = UsedSkin(troopType);
    const SkinConfig* skin = GameModule::Config().dicSkin.Find(known ? troopType * 100 + skinNo : 0);
    return skin ? skin->prefabId : troopType * 1000;
}

int PlayerControl::GetSkinEntityByRandomType(int troopType, int campId) const {
    const LevelControl& level = LevelControl::I();
    auto camp = static_cast<std::size_t>(std::clamp(campId - 2, 0, 2));
    switch (troopType) {
    case 1: return level.curEnemyEntityId_normal[camp];
    case 2: return level.curEnemyEntityId_defense[camp];
    case 3: return level.curEnemyEntityId_attack[camp];
    default: return 0;
    }
}

void PlayerControl::InitFirstAdsItem(int troopType) {
    int* markers[] = {&firstAds_1, &firstAds_2, &firstAds_3};
    for (int type = 1; type <= Kinds; ++type)
        if (troopType == 0 || troopType == type) *markers[type - 1] = 0;
}

// --- The roundabout: one kind in front, the next and the previous one at its sides

void PlayerControl::Updata(float, float) {
    if (!troops_[0].group) return;
    if (!GameControl::I().IsCameraAtShop()) {
        if (std::exchange(swiping_, false)) Turn(0);
        return;
    }
    Vec2 pointer = TheInput().PointerPosition();
    if (TheInput().PointerDown() && pointer.y > static_cast<float>(TheScreen().Height()) / 2 &&
        !GameModule::UI().IsCovered(pointer)) {
        swiping_ = true;
        swipeStart_ = pointer.x;
        swipe_ = 0;
    }
    if (!swiping_) return;
    // In slow frames the last move comes together with the end.
    swipe_ = std::clamp((pointer.x - swipeStart_) / SwipeRange, -1.0f, 1.0f);
    if (TheInput().PointerHeld()) return Turn(swipe_);
    swiping_ = false;
    if (std::abs(swipe_) <= EnoughOfTurn) return Turn(0);
    FinishTurn(swipe_ > 0);
    MsgDispatcher::SendMessage(GlobalEventType::ChooseSoldier, {curSelectNo});
}

void PlayerControl::Turn(float part) {
    const Vec3 front = TroopOf(3).place, nextSide = TroopOf(1).place, previousSide = TroopOf(2).place;
    auto move = [&](int type, Vec3 from, Vec3 right, Vec3 left) {
        TroopOf(type).group->transform.SetPosition(Lerp(from, part > 0 ? right : left, std::abs(part)));
    };
    move(curSelectNo, front, previousSide, nextSide);
    move(Next(curSelectNo), nextSide, front, previousSide);
    move(Previous(curSelectNo), previousSide, nextSide, front);
}

void PlayerControl::FinishTurn(bool right) {
    curSelectNo = right ? Next(curSelectNo) : Previous(curSelectNo);
    Turn(0);
}

void PlayerControl::OnRotateSoldier(const Values& args) {
    int type = ValueAt<int>(args, 0);
    if (!troops_[0].group || type == curSelectNo) return;
    if (type == Next(curSelectNo) || type == Previous(curSelectNo)) FinishTurn(type == Next(curSelectNo));
}

}

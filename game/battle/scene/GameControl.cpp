#include "game/battle/scene/GameControl.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/Utils.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/scene/ScreenModel.hpp"
#include "sdk/HostCalls.hpp"
#include <charconv>

namespace Proj_vekt {
namespace {

constexpr float DesignAspect = 0.5625f;
// On wider screens the scene is stretched by this factor.
constexpr float WideScale = 1.2f;
constexpr int SceneSkinType = 4;
// The size of the picture of the commanders' camera.
constexpr int CommanderWidth = 820, CommanderHeight = 1020;

// For the land and the battlefield.
float Stretch(float aspect) { return aspect > DesignAspect ? WideScale : 1; }
// For the camera of the upgrades, in degrees: narrow screens have more room above the panel.
float Tilt(float aspect) { return std::min(aspect / DesignAspect - 1, 0.0f) * 20; }

float ScreenAspect() { return static_cast<float>(TheScreen().Width()) / static_cast<float>(TheScreen().Height()); }

void SetActive(Ref<SceneObject> object, bool on) {
    if (object) object->SetActive(on);
}
void SetActive(Ref<Camera> camera, bool on) {
    if (camera) camera->Node().SetActive(on);
}

void Place(SceneObject& model, Ref<SceneObject> parent) {
    model.SetParent(parent, KeepPose::Local);
    model.transform.SetLocalPosition({});
    model.transform.SetLocalRotation(Quat(1, 0, 0, 0));
}

}

void GameControl::OnInit() {
    for (std::size_t i = 0; i < array_groud_x.size(); ++i) {
        float part = static_cast<float>(i) / static_cast<float>(array_groud_x.size() - 1);
        array_groud_x[i] = Lerp(-0.9f, 0.9f, part);
        array_groud_y[i] = Lerp(1.0f, 3.3f, part);
    }
    int version = ParseInt(GetOpenGL()).value_or(0);
    UseAnimationIns = version > 30001;
    Log(UseAnimationIns ? "UseAnimationIns = true    ;version=" + std::to_string(version)
                        : "UseAnimationIns = false;   version=" + std::to_string(version));
}

std::string GameControl::GetOpenGL() {
    int version = AndroidClass::GameActHelper.CallStatic<int>("getReqGlEsVersion");
    if (version <= 0) return "30000";
    std::array<char, 8> digits{};
    return {digits.data(), std::to_chars(digits.data(), digits.data() + digits.size(), version, 16).ptr};
}

void GameControl::OnDispose() { DestroyNow(std::exchange(commanderPicture_, nullptr)); }

// --- The scene is there

Routine GameControl::InitScene() {
    for (const Ref<SceneObject>& object : TheWorld().FindAllWithTag(Constant::Tags::Tag10))
        if (object->Name() == "objSceneRoot") SceneRoot = object->Get<GameSceneMono>();
    HideFromScreens(SceneRoot->Node());
    GameCamera = SceneRoot->GameCamera;
    HomeCamera = SceneRoot->HomeCamera;
    UpgradeCamera = SceneRoot->UpgradeCamera;
    commanderPicture_ = new RenderTexture("commander", CommanderWidth, CommanderHeight);
    SceneRoot->CommanderCamera->target = commanderPicture_;
    SceneRoot->Scene_game->SetActive(true);

    for (const auto& [id, skin] : GameModule::Config().dicSkin) {
        if (skin.skinType != SceneSkinType) continue;
        co_await EndOfFrame();
        Ref<SceneObject> land = LoadPrefabControl::I().InstantiatePrefabByRes(
            Constant::CommonData::HomeSceneEntityIdBase + id, SceneRoot->Scene_home_CJroot);
        if (!land) continue;
        land->SetActive(false);
        homeLands_[id] = land;
    }
    aspect_ = DesignAspect; // the scene was made for this
    FitScene();
    ShowHomeScene();
    ChangeSceneStyle(GameModule::LocalData()->SceneSkinID(), false);
    ShowHost();
    CLog::LogByColor(CLog::Red, "加载场景材质");
    CLog::LogByColor(CLog::Red, "场景材质加载结束");
    loadSceneOver_ = true;
}

// --- The battle and the home screen take turns

void GameControl::ShowGameScene() { ShowScenes(true); }
void GameControl::ShowHomeScene() { ShowScenes(false); }
void GameControl::ShowScenes(bool battle) {
    if (!SceneRoot) return;
    SetActive(SceneRoot->Scene_home, !battle);
    SetActive(HomeCamera, !battle);
    SetActive(SceneRoot->Scene_game, battle);
    SetActive(GameCamera, battle);
}

// A phone may be folded or turned at any time.
void GameControl::Updata(float, float) {
    if (!loadSceneOver_ || ScreenAspect() == aspect_) return;
    FitScene();
    if (cameraLevel_) SetCameraSize(*cameraLevel_);
}

void GameControl::FitScene() {
    const float before = std::exchange(aspect_, ScreenAspect());
    Utils::SetLocalScaleX(SceneRoot->Scene_game->transform, Stretch(aspect_));
    for (const auto& [id, land] : homeLands_)
        if (Ref<SceneObject> first = land->Child(0))
            first->transform.SetLocalScale(first->transform.LocalScale() * (Stretch(aspect_) / Stretch(before)));
    UpgradeCamera->Node().transform.Turn({Tilt(aspect_) - Tilt(before), 0, 0});
}

void GameControl::SetCameraSize(int level) {
    cameraLevel_ = level;
    if (!GameCamera) return;
    GameCamera->orthographicSize =
        GameModule::Config().GetLevelCameraSize(level) * std::max(DesignAspect / ScreenAspect(), 1.0f);
}

void GameControl::LoadGameScene(int sceneSkinId) {
    if (sceneSkinId == curSceneId_) return;
    SetActive(battlefields_.Get(curSceneId_), false);
    curSceneId_ = sceneSkinId;
    Ref<SceneObject>& field = battlefields_[sceneSkinId];
    if (field) return field->SetActive(true);
    field = LoadPrefabControl::I().InstantiatePrefabByRes(Constant::CommonData::SceneEntityIdBase + sceneSkinId,
                                                          SceneRoot ? SceneRoot->Scene_game : nullptr);
    if (field)
        Place(*field, field->Parent());
    else
        curSceneId_ = -1; // the next level tries again
}

void GameControl::ChangeSceneStyle(int sceneSkinId, bool quiet) {
    if (!homeLands_.Has(sceneSkinId)) return;
    for (const auto& [id, land] : homeLands_) SetActive(land, id == sceneSkinId);
    if (!quiet) MsgDispatcher::SendMessage(GlobalEventType::ChooseScene, {sceneSkinId});
}

void GameControl::ShowHost() {
    Ref<SceneObject> place = SceneRoot ? SceneRoot->startui_root->Find("host/place") : nullptr;
    if (!place) return;
    for (SceneObject* before : place->Children()) Destroy(before);
    NewCommander(GameModule::LocalData()->UsedCommanderId(), place);
}

void GameControl::MoveCamera(bool start) {
    if (std::exchange(isCameraAtShop_, start) == start) return;
    if (Ref<AnimationPlayer> drive = HomeCamera ? HomeCamera->Get<AnimationPlayer>() : nullptr)
        drive->Play(start ? Constant::CommonData::CameraStartAni : Constant::CommonData::CameraEndAni);
    // Otherwise the figure would be visible behind the soldiers, with its head cut off.
    if (Ref<SceneObject> host = SceneRoot ? SceneRoot->startui_root->Find("host") : nullptr)
        ScaleTo(host, start ? 0.f : 1.f, 0.25);
}

void GameControl::ShowUpgradeScene(int index) {
    // Until their own camera is on, the stands would be in the way of the home screen.
    SceneRoot->upgradeuiRoot->SetActive(index != -1 && UpgradeCamera->Node().ActiveSelf());
    if (index == -1) return;
    for (std::size_t i = 0; i < SceneRoot->upgradeuiRoot->ChildCount(); ++i)
        SceneRoot->upgradeuiRoot->Child(i)->SetActive(static_cast<int>(i) == index);
}

void GameControl::CheckUpgradeCamera(bool on) {
    SetActive(HomeCamera, !on);
    SetActive(SceneRoot->startui_root, !on);
    SetActive(UpgradeCamera, on);
    SetActive(SceneRoot->upgradeuiRoot, on);
}

// --- Models for screens

Ref<SceneObject> GameControl::NewCommander(int commanderId, Ref<SceneObject> parent) {
    const CommanderConfig* commander = GameModule::Config().dicCommander.Find(commanderId);
    if (!commander || !parent) return nullptr;
    Ref<SceneObject> model = LoadPrefabControl::I().InstantiatePrefabByRes(commander->EntityId, parent);
    if (model) {
        Place(*model, parent);
        PutOnScreen(*model, *parent);
    }
    return model;
}

Ref<SceneObject> GameControl::ShowCommanderModel(int commanderId, Ref<SceneObject> parent) {
    Ref<SceneObject> model = NewCommander(commanderId, parent);
    if (model) model->transform.SetLocalScale(Vec3(900));
    return model;
}

Ref<SceneObject> GameControl::ShowCommanderRenderTexture(int commanderId) {
    return SceneRoot ? NewCommander(commanderId, SceneRoot->objCommanderRoot) : nullptr;
}

void GameControl::SetCommanderCameraStatus(bool on) {
    if (SceneRoot) SceneRoot->SetCommanderCameraStatus(on);
}

Ref<SceneObject> GameControl::ShowRenderModel(int entityId, Vec3 position, const Quat& rotation, float scale,
                                              const std::string& controller, Ref<SceneObject> parent) {
    ClearRenderModel();
    Ref<SceneObject> model = LoadPrefabControl::I().InstantiatePrefabByRes(entityId, parent);
    if (!model) return nullptr;
    model->transform.SetLocalPosition(position);
    model->transform.SetLocalRotation(rotation);
    model->transform.SetLocalScale(Vec3(scale));
    PutOnScreen(*model, *parent);
    Ref<Animator> animator = model->Get<Animator>();
    if (controller.empty()) {
        Destroy(animator);
    } else if (animator) {
        animator->SetController(LoadPrefabControl::I().GetController(controller));
        animator->SetInteger(Constant::CommonData::RoleAniName, 2);
    }
    return model;
}

void GameControl::ClearRenderModel() {
    if (!SceneRoot) return;
    for (std::size_t i = SceneRoot->objUnlockCommanderRoot->ChildCount(); i-- > 0;)
        Destroy(SceneRoot->objUnlockCommanderRoot->Child(i));
}

void GameControl::HideUIModel(Ref<SceneObject> model) {
    if (model && SceneRoot) model->SetParent(SceneRoot->objUIModelCacheParent, KeepPose::Local);
}

}

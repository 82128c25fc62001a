#include "modes/characters/ModelShowControl.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/Camera.hpp"
#include "engine/scene/Layers.hpp"
#include "engine/scene/World.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightManager.hpp"

namespace Proj_morlu {
namespace {

constexpr Vec3 Studio{100, 100, 100};

Ref<RenderTexture> texture;
Ref<SceneObject> rig, models;
Ref<Camera> camera;
OrderedMap<std::string, Ref<SceneObject>> shown; // all models filmed so far, by template
std::string wanted;

void ShowWanted() {
    for (const auto& [name, model] : shown) model->SetActive(name == wanted);
    if (Ref<SceneObject> model = shown.Get(wanted)) model->GetInTree<Animator>()->Play(Fight::FightConst::Anima_Idle);
}

void OnModelLoaded(const std::string& name, ResourcesInfo& info) {
    if (!models) return; // the player has left the game
    if (!shown.Has(name)) {
        Ref<SceneObject> model = info.Instantiate(true, models);
        if (!model) return;
        model->transform.SetLocalPosition({});
        model->transform.SetLocalEuler({});
        if (Ref<Collider> collider = model->GetInTree<Collider>(Inactive::Include)) collider->SetEnabled(false);
        shown[name] = model;
    }
    ShowWanted();
}

}

void ModelShowControl::Init() {
    texture = RenderTexture::Take(512, 512);
    shown = {};
    rig = NewObject("FighterShowPat");
    rig->transform.SetPosition(Studio);
    rig->transform.SetLocalEuler({0, 180, 0}); // so the light falls on the faces
    TheWorld().Keep(rig);
    camera = NewObject("camera", rig)->Add<Camera>();
    camera->cullingMask = ~(1 << LayerNumber("UI"));
    camera->nearPlane = 0.1f;
    camera->farPlane = 10;
    camera->target = texture;
    camera->background = {0, 0, 0, 0};
    camera->depth = -100;
    models = NewObject("fighterModulePat", rig);
    Close();
}

void ModelShowControl::Destroy() {
    RenderTexture::Release(std::exchange(texture, nullptr));
    DestroyNow(rig);
}

void ModelShowControl::ShowModel() {
    const CharacterConfig& row = *Fight::FightManager::Instance()->GetPlayerBestCharacter();
    camera->Node().transform.SetLocalPosition(Fight::FightConst::GetPos(row.showCameraPos));
    camera->Node().transform.SetLocalEuler(Fight::FightConst::GetPos(row.showCameraRot));
    rig->SetActive(true);
    wanted = row.model;
    if (shown.Has(wanted)) return ShowWanted();
    ResLoadHelper::LoadPrefab(wanted, [name = wanted](Own<ResourcesInfo> info) { OnModelLoaded(name, *info); });
}

void ModelShowControl::Close() {
    if (rig) rig->SetActive(false);
}

Ref<RenderTexture> ModelShowControl::FighterTexture() { return texture; }

}

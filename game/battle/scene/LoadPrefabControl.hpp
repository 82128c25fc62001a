#pragma once
#include "engine/animation/AnimatorController.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/render/Material.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/shell/config/Constant.hpp"

namespace Proj_vekt {

// Hands out the models of the battle by their numbers in EntityModelConfig. All are loaded once, when the game starts.
//
//     Ref<SceneObject> tower = LoadPrefabControl::I().GetEntityObject(101, false);
//     ...
//     tower->SetActive(false);       // gives it back: the next one who asks gets it
class LoadPrefabControl : public ControlBase<LoadPrefabControl> {
public:
    // Loads the models, materials and controllers ("ResourceLoading" tells how far it is), then the scene "GamePlay"
    // ("LoadGameScreen").
    void InitPreAsset();

    // A new copy, which belongs to who asks. None when there is no such model.
    Ref<SceneObject> InstantiatePrefabByRes(int id, Ref<SceneObject> parent = nullptr);
    // One that nobody uses, switched on. Single ones stand together under one node.
    Ref<SceneObject> GetEntityObject(int id, bool single);
    // The node that holds those of this number.
    Ref<SceneObject> GetEntityObjRoot(int id, bool single);

    Ref<Material> GetMaterial(const std::string& name) const { return materials_.Get(name); }
    Ref<AnimatorController> GetController(const std::string& name) const { return controllers_.Get(name); }
    Ref<TextAsset> GetTextAsset(const std::string& name) const { return textAssets_.Get(name); }

    // Soldiers' skins go, with all that stand in the field.
    void ClearModelEntityCache();
    // Everything handed out by GetEntityObject goes.
    void ResetEntityRoot();

    // Answers none when there is no such texture, and nothing once the game has ended.
    void LoadSprite(const std::string& path, Callback<void(Ref<Sprite>)> callback);

    // Screens show what only the level's authors need. Never on while the game is played.
    bool IsEditor = false;

    void OnInit() override {}
    void Updata(float elapseSeconds, float realElapseSeconds) override {}
    void OnDispose() override {}

private:
    OrderedMap<std::string, Ref<Material>> materials_;
    OrderedMap<std::string, Ref<AnimatorController>> controllers_;
    OrderedMap<std::string, Ref<TextAsset>> textAssets_;
};

}

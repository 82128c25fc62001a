#pragma once
#include "engine/animation/AnimatorController.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/render/Material.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt {

// Settings for level designers, as shipped with the program.
struct LevelEditorCfg {
    bool IsEditor = false;
    int StartLevel = 0;
};
BOOST_DESCRIBE_STRUCT(LevelEditorCfg, (), (IsEditor, StartLevel))

// Hands out the models of the battle by their numbers in EntityModelConfig. All are loaded once, when the game starts.
//
//     Ref<SceneObject> tower = LoadPrefabControl::I().GetEntityObject(101, false);
//     ...
//     tower->SetActive(false);       // gives it back, for the next caller
class LoadPrefabControl : public ControlBase<LoadPrefabControl> {
public:
    // Loads the models, materials and controllers (the message "ResourceLoading" reports the progress), then the scene
    // "GamePlay" ("LoadGameScreen"). Assets that fail to load are logged and missing later.
    void InitPreAsset();

    // A new copy, which belongs to the caller. Null if there is no such model.
    Ref<SceneObject> InstantiatePrefabByRes(int id, Ref<SceneObject> parent = nullptr);
    // A copy that nobody is using, switched on. All `single` ones are under one node.
    Ref<SceneObject> GetEntityObject(int id, bool single);
    // The node that holds the copies of this model.
    Ref<SceneObject> GetEntityObjRoot(int id, bool single);

    Ref<Material> GetMaterial(const std::string& name) const { return materials_.Get(name); }
    Ref<AnimatorController> GetController(const std::string& name) const { return controllers_.Get(name); }
    Ref<TextAsset> GetTextAsset(const std::string& name) const { return textAssets_.Get(name); }

    // Turns a soldier model's Animator on again.
    static void SoldierGoRemoveAniInstance(SceneObject& model);
    // The same for all soldiers, if GameControl::UseAnimationIns is off.
    void InitSoldierPrefabAni();

    // Destroys the soldiers in all their skins, even those on the field.
    void ClearModelEntityCache();
    // Destroys everything that GetEntityObject has handed out.
    void ResetEntityRoot();

    // Passes null if there is no such texture. Doesn't call back once the game has ended.
    void LoadSprite(const std::string& path, Callback<void(Ref<Sprite>)> callback);

    // Makes screens show what only level designers need. Never on for players.
    bool IsEditor = false;
    LevelEditorCfg LvEditCfg;

    void OnDispose() override { ResetEntityRoot(); }

private:
    Routine Load();
    void Request(int id, const std::string& path);
    void Request(const std::string& name, Constant::PathEnum kind);
    void OnAnswer();
    std::string AssetName(int id) const;
    // The numbers of the soldiers that have been handed out.
    std::vector<int> Soldiers() const;

    OrderedMap<int, Own<ResourcesInfo>> templates_;
    OrderedMap<std::string, Ref<Material>> materials_;
    OrderedMap<std::string, Ref<AnimatorController>> controllers_;
    OrderedMap<std::string, Ref<TextAsset>> textAssets_;
    int answered_ = 0, total_ = 0;

    Ref<SceneObject> entityRoot_, singleRoot_;
    struct Pool {
        Ref<SceneObject> root; // null while all of them are single
        std::vector<Ref<SceneObject>> all;
        std::size_t last = 0; // the one handed out last
    };
    OrderedMap<int, Pool> pools_;
};

}

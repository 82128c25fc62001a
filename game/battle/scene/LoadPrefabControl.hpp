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

// The settings of those who make levels, as they come with the program.
struct LevelEditorCfg {
    bool IsEditor = false;
    int StartLevel = 0;
};
BOOST_DESCRIBE_STRUCT(LevelEditorCfg, (), (IsEditor, StartLevel))

// Hands out the models of the battle by their numbers in EntityModelConfig. All are loaded once, when the game starts.
//
//     Ref<SceneObject> tower = LoadPrefabControl::I().GetEntityObject(101, false);
//     ...
//     tower->SetActive(false);       // gives it back: the next one who asks gets it
class LoadPrefabControl : public ControlBase<LoadPrefabControl> {
public:
    // Loads the models, materials and controllers ("ResourceLoading" tells how far it is), then the scene "GamePlay"
    // ("LoadGameScreen"). What fails is logged and missing later.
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

    // Gives a soldier's model its Animator back.
    static void SoldierGoRemoveAniInstance(SceneObject& model);
    // The same for all soldiers, once GameControl::UseAnimationIns is off.
    void InitSoldierPrefabAni();

    // The soldiers go, with all their skins, also those that are on the field.
    void ClearModelEntityCache();
    // Everything that GetEntityObject has handed out goes.
    void ResetEntityRoot();

    // Answers none when there is no such texture, and nothing once the game has ended.
    void LoadSprite(const std::string& path, Callback<void(Ref<Sprite>)> callback);

    // Screens show what only the authors of levels need. Never on while the game is played.
    bool IsEditor = false;
    LevelEditorCfg LvEditCfg;

    void OnDispose() override { ResetEntityRoot(); }

private:
    Routine Load();
    void Request(int id, const std::string& path);
    void Request(const std::string& name, Constant::PathEnum kind);
    void OnAnswer();
    std::string AssetName(int id) const;
    // The numbers of the soldiers that have been asked for.
    std::vector<int> Soldiers() const;

    OrderedMap<int, Own<ResourcesInfo>> templates_;
    OrderedMap<std::string, Ref<Material>> materials_;
    OrderedMap<std::string, Ref<AnimatorController>> controllers_;
    OrderedMap<std::string, Ref<TextAsset>> textAssets_;
    int answered_ = 0, total_ = 0;

    Ref<SceneObject> entityRoot_, singleRoot_;
    struct Pool {
        Ref<SceneObject> root; // none while all of them are single
        std::vector<Ref<SceneObject>> all;
        std::size_t last = 0; // handed out
    };
    OrderedMap<int, Pool> pools_;
};

}

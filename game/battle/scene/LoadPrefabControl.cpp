#include "game/battle/scene/LoadPrefabControl.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/LoadHelper.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/ScreenModel.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

// The pictures that all screens share.
constexpr const char* SharedPictures[] = {"UIAtlas/Common.spriteatlas", "UIAtlas/Icons.spriteatlas"};
constexpr int RequestsPerFrame = 10;
// The numbers of soldiers' skins.
constexpr int FirstSkin = 1000, LastSkin = 6999;

}

void LoadPrefabControl::InitPreAsset() { UpdateManager::Instance()->StartRoutine(Load()); }

Routine LoadPrefabControl::Load() {
    const auto models = GameModule::Config().dic_entityPath;
    const auto others = GameModule::Config().dic_otherResType;
    answered_ = 0;
    total_ = static_cast<int>(models.Count() + others.Count() + std::size(SharedPictures));

    int requests = 0;
    for (const char* path : SharedPictures)
        ResLoadHelper::LoadAsset(path, {this, [this](Own<ResourcesInfo>) { OnAnswer(); }});
    for (const auto& [id, path] : models) {
        Request(id, path);
        if (++requests % RequestsPerFrame == 0) co_await NextFrame();
    }
    for (const auto& [name, kind] : others) {
        Request(name, kind);
        if (++requests % RequestsPerFrame == 0) co_await NextFrame();
    }
    if (Ref<TextAsset> settings = LoadResource<TextAsset>("Config/LevelEditor")) FromJson(settings->text, LvEditCfg);
    LvEditCfg.IsEditor = false;

    co_await Until([this] { return answered_ == total_; });
    LevelControl::I().isResLoadFinish = true;
    // Loaded alongside the game's own scene, which holds the screens.
    try {
        co_await LoadHelper::LoadScene("GamePlay", true);
    } catch (const Error&) {
        co_return FailStart("The scene of the battles can't be read");
    }
    MsgDispatcher::SendMessage(Constant::Event::LoadGameScreen);
}

void LoadPrefabControl::Request(int id, const std::string& path) {
    if (templates_.Find(id)) return OnAnswer();
    GameModule::Resources().LoadPrefab(path, {this, [this, id, path](Own<ResourcesInfo> info) {
                                                  if (info && info->mainObject().As<SceneObject>())
                                                      templates_.Add(id, info);
                                                  else
                                                      CLog::Error("No model", id, path);
                                                  OnAnswer();
                                              }});
}

namespace {

template<class T>
void Keep(OrderedMap<std::string, Ref<T>>& assets, const std::string& name, const Own<ResourcesInfo>& info,
          const char* fault) {
    if (Ref<T> asset = info ? info->mainObject().As<T>() : nullptr)
        assets.Add(name, asset);
    else
        CLog::Error(fault + name);
}

}

void LoadPrefabControl::Request(const std::string& name, Constant::PathEnum kind) {
    std::optional<std::string> path = GameModule::Config().GetOtherResPath(name);
    if (!path) return OnAnswer();
    ResLoadHelper::LoadAsset(*path, {this, [this, name, kind](Own<ResourcesInfo> info) {
                                         using Constant::PathEnum;
                                         if (kind == PathEnum::MaterialsStar || kind == PathEnum::MaterialsModel)
                                             Keep(materials_, name, info, "no material: ");
                                         else if (kind == PathEnum::AniController)
                                             Keep(controllers_, name, info, "materName =null ");
                                         else if (kind == PathEnum::AnimationTexture)
                                             Keep(textAssets_, name, info, "mater == null  materName=");
                                         OnAnswer();
                                     }});
}

void LoadPrefabControl::OnAnswer() {
    ++answered_;
    MsgDispatcher::SendMessage(Constant::Event::ResourceLoading,
                               {answered_ == total_, static_cast<float>(answered_) / static_cast<float>(total_)});
}

// --- Models

Ref<SceneObject> LoadPrefabControl::InstantiatePrefabByRes(int id, Ref<SceneObject> parent) {
    Own<ResourcesInfo> model = templates_.Get(id);
    if (!model) return nullptr;
    Ref<SceneObject> copy = model->Instantiate(true, parent);
    HideFromScreens(*copy);
    return copy;
}

std::string LoadPrefabControl::AssetName(int id) const {
    return GameModule::Config().GetEntityAssetName(id).value_or(std::to_string(id));
}

Ref<SceneObject> LoadPrefabControl::GetEntityObjRoot(int id, bool single) {
    if (!single && !templates_.Find(id)) return nullptr;
    if (!entityRoot_) entityRoot_ = NewObject("EntityRoot");
    if (single) {
        if (!singleRoot_) singleRoot_ = NewObject("SingleRoot", entityRoot_);
        return singleRoot_;
    }
    Ref<SceneObject>& root = pools_[id].root;
    if (!root) root = NewObject(AssetName(id), entityRoot_);
    return root;
}

Ref<SceneObject> LoadPrefabControl::GetEntityObject(int id, bool single) {
    Ref<SceneObject> root = GetEntityObjRoot(id, single);
    if (!root) return nullptr;
    auto& [_, all, last] = pools_[id];
    // Goes through them in rotation: those that were handed out first are the first to come back.
    for (std::size_t tries = all.size(); tries > 0; --tries) {
        last = (last + 1) % all.size();
        if (Ref<SceneObject> object = all[last]; object && !object->ActiveSelf()) {
            object->SetActive(true);
            return object;
        }
    }
    Ref<SceneObject> object = InstantiatePrefabByRes(id, root);
    if (!object) {
        CLog::Error(std::to_string(id) + " ResourcesInfo 不存在！");
        return nullptr;
    }
    object->SetName(AssetName(id));
    object->SetActive(true);
    std::erase(all, nullptr);
    all.push_back(object);
    return object;
}

std::vector<int> LoadPrefabControl::Soldiers() const {
    std::vector<int> skins = pools_.Keys();
    std::erase_if(skins, [](int id) { return id < FirstSkin || id > LastSkin; });
    return skins;
}

void LoadPrefabControl::SoldierGoRemoveAniInstance(SceneObject& model) {
    if (Ref<Animator> animator = model.Get<Animator>()) animator->SetEnabled(true);
}

void LoadPrefabControl::InitSoldierPrefabAni() {
    if (GameControl::I().UseAnimationIns) return;
    for (int id : Soldiers())
        for (const Ref<SceneObject>& model : pools_[id].all)
            if (model) SoldierGoRemoveAniInstance(*model);
}

void LoadPrefabControl::ClearModelEntityCache() {
    for (int id : Soldiers()) {
        for (const Ref<SceneObject>& object : pools_[id].all) Destroy(object);
        Destroy(pools_[id].root);
        pools_.Remove(id);
    }
}

void LoadPrefabControl::ResetEntityRoot() {
    pools_.Clear();
    Destroy(entityRoot_);
    entityRoot_ = nullptr;
}

void LoadPrefabControl::LoadSprite(const std::string& path, Callback<void(Ref<Sprite>)> callback) {
    ResLoadHelper::LoadTexture(
        path, {this, [callback](Own<ResourcesInfo> info) { callback(info ? info->LoadSprite() : nullptr); }});
}

}

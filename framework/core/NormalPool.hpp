#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/ObjectPool.hpp"
#include "framework/resources/ResourcesInfo.hpp"

namespace GameFramework {

// Copies of templates by asset name, reused instead of created anew: list rows, effects, skill objects.
//
//     pool.CreateObjectPool("ranks", 30, 60, root);
//     pool.Spawn("UI/MainMenu/Items/RankItem", [](Ref<SceneObject> row) { ... });
//     pool.UnSpawn(row);
//
// A new copy is inactive until its user shows it. A reused copy is active and back under its former parent. Unused
// copies wait under the root, inactive, and are destroyed after expireSeconds, or earlier above the capacity.
class NormalPool : public Object {
public:
    // With unloadsTemplates, the templates' bundles are unloaded with the pool; otherwise they stay loaded.
    void CreateObjectPool(const std::string& name, int capacity, float expireSeconds, Ref<SceneObject> root,
                          bool unloadsTemplates = false);
    // The callback isn't called if the template can't be loaded or the pool is destroyed meanwhile.
    void Spawn(const std::string& assetName, Callback<void(Ref<SceneObject>)> result);
    // The result is null in these cases.
    Result<Ref<SceneObject>> Spawn(const std::string& assetName);
    // Ignores an object that has been destroyed.
    void UnSpawn(Ref<SceneObject> object);
    // Also destroys all copies and the root.
    void DestroyObjectPool();

private:
    ObjectPool& Pool() const;
    static Routine LoadCopy(Ref<NormalPool> pool, std::string assetName, Result<Ref<SceneObject>> answer);
    // If the pool has been destroyed meanwhile, destroys the copy and returns null.
    static Ref<SceneObject> Take(Ref<NormalPool> pool, const std::string& assetName, Ref<SceneObject> copy);
    Ref<SceneObject> Register(const std::string& assetName, Ref<SceneObject> copy);

    std::string name_;
    Ref<SceneObject> root_;
    bool unloadsTemplates_ = false;
    OrderedMap<std::string, Own<ResourcesInfo>> templates_;
};

}

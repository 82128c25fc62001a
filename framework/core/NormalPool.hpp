#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/ObjectPool.hpp"
#include "framework/resources/ResourcesInfo.hpp"

namespace GameFramework {

// Copies of templates by asset name, reused instead of being made again: list rows, effects, skill objects.
//
//     pool.CreateObjectPool("ranks", 30, 60, root);
//     pool.Spawn("UI/MainMenu/Items/RankItem", [](Ref<SceneObject> row) { ... });
//     pool.UnSpawn(row);
//
// A new copy is inactive until its user shows it. One that was used before is active and back below the parent that it
// had; while it waits it stands switched off below the root.
class NormalPool : public Object {
public:
    // With unloadsTemplates the bundles of the templates go with the pool; otherwise they stay open.
    void CreateObjectPool(const std::string& name, int capacity, float expireSeconds, Ref<SceneObject> root,
                          bool unloadsTemplates = false);
    // Nothing is called when the template can't be loaded or the pool goes meanwhile.
    void Spawn(const std::string& assetName, Callback<void(Ref<SceneObject>)> result);
    // None in these cases.
    Result<Ref<SceneObject>> Spawn(const std::string& assetName);
    // One that somebody has destroyed is ignored.
    void UnSpawn(Ref<SceneObject> object);
    // With all its copies and the root.
    void DestroyObjectPool();

private:
    ObjectPool& Pool() const;
    static Routine LoadCopy(Ref<NormalPool> pool, std::string assetName, Result<Ref<SceneObject>> answer);
    // None, and the copy goes, when the pool has been destroyed meanwhile.
    static Ref<SceneObject> Take(Ref<NormalPool> pool, const std::string& assetName, Ref<SceneObject> copy);
    Ref<SceneObject> Register(const std::string& assetName, Ref<SceneObject> copy);

    std::string name_;
    Ref<SceneObject> root_;
    bool unloadsTemplates_ = false;
    OrderedMap<std::string, Own<ResourcesInfo>> templates_;
};

}

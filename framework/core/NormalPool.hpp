#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/ObjectPool.hpp"

namespace GameFramework {

// Copies of templates by asset name, used again instead of being made anew: list rows, effects, skill objects.
//
//     pool.CreateObjectPool("ranks", 30, 60, root);
//     pool.Spawn("UI/MainMenu/Items/RankItem", [](Ref<SceneObject> row) { ... });
//     pool.UnSpawn(row);
//
// A new copy is inactive until its user shows it. One that was used before is active and back below the parent that it
// had; while it waits it stands switched off below the root.
class NormalPool {
public:
    void CreateObjectPool(const std::string& name, int capacity, float expireSeconds, Ref<SceneObject> root);
    // Nothing is called when the template can't be loaded.
    void Spawn(const std::string& assetName, Callback<void(Ref<SceneObject>)> result);
    void UnSpawn(Ref<SceneObject> object);
    // With all its copies and the root.
    void DestroyObjectPool();

private:
    ObjectPool& Pool() const;
    std::string name_;
    Ref<SceneObject> root_;
};

}

#include "framework/core/NormalPool.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/ObjectPoolManager.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {
namespace {

struct PooledGameObject : ObjectBase {
    Ref<SceneObject> object, parent, root;
    PooledGameObject(const std::string& name, Ref<SceneObject> object, Ref<SceneObject> root)
        : ObjectBase(name, object), object(object), root(root) {}

    void OnTaken() override {
        if (parent) object->SetParent(parent, KeepPose::Local);
        object->SetActive(true);
    }
    void OnReturned() override {
        parent = object->Parent();
        object->SetActive(false);
        object->SetParent(root, KeepPose::Local);
    }
    void ReleaseTarget() override { Destroy(object); }
};

}

void NormalPool::CreateObjectPool(const std::string& name, int capacity, float expireSeconds, Ref<SceneObject> root,
                                  bool unloadsTemplates) {
    unloadsTemplates_ = unloadsTemplates;
    ObjectPool& pool = GameFrameEntry::GetModule<ObjectPoolManager>().CreatePool(name);
    name_ = name;
    root_ = root;
    pool.SetAutoReleaseInterval(expireSeconds);
    pool.SetExpireTime(expireSeconds);
    pool.SetCapacity(capacity);
}

ObjectPool& NormalPool::Pool() const {
    ObjectPool* pool = GameFrameEntry::GetModule<ObjectPoolManager>().FindPool(name_);
    if (!pool) throw GameFrameworkException("There is no pool '" + name_ + "'.");
    return *pool;
}

Ref<SceneObject> NormalPool::Register(const std::string& assetName, Ref<SceneObject> copy) {
    copy->SetActive(false);
    Pool().Register(std::make_unique<PooledGameObject>(assetName, copy, root_), true);
    return copy;
}

void NormalPool::Spawn(const std::string& assetName, Callback<void(Ref<SceneObject>)> result) {
    if (Ref<SceneObject> idle = Pool().Spawn(assetName).As<SceneObject>()) {
        result(idle);
    } else if (Own<ResourcesInfo> known = templates_.Get(assetName)) {
        result(Register(assetName, known->Instantiate(false)));
    } else if (unloadsTemplates_) {
        GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab(
            assetName, [=, pool = Ref(this)](Own<ResourcesInfo> info) {
                Ref<SceneObject> copy = Take(pool, assetName, info->Instantiate(false));
                if (!copy) return;
                pool->templates_.Add(assetName, info);
                result(copy);
            });
    } else {
        GameFrameEntry::GetModule<AssetbundleModule>().SynLoadPrefab(
            assetName, [=, pool = Ref(this)](Ref<SceneObject> loaded) {
                if (Ref<SceneObject> copy = Take(pool, assetName, loaded)) result(copy);
            });
    }
}

Result<Ref<SceneObject>> NormalPool::Spawn(const std::string& assetName) {
    Result<Ref<SceneObject>> answer;
    if (Ref<SceneObject> idle = Pool().Spawn(assetName).As<SceneObject>())
        answer.Complete(idle);
    else
        UpdateManager::Instance()->StartRoutine(LoadCopy(this, assetName, answer));
    return answer;
}

Routine NormalPool::LoadCopy(Ref<NormalPool> pool, std::string assetName, Result<Ref<SceneObject>> answer) {
    Result<Ref<SceneObject>> loading = GameFrameEntry::GetModule<AssetbundleModule>().LoadPrefab(assetName);
    co_await Until([loading] { return loading.Done(); });
    answer.Complete(Take(pool, assetName, loading.Failed() ? nullptr : loading.Get()));
}

Ref<SceneObject> NormalPool::Take(Ref<NormalPool> pool, const std::string& assetName, Ref<SceneObject> copy) {
    if (!copy) return nullptr;
    if (pool && GameFrameEntry::GetModule<ObjectPoolManager>().FindPool(pool->name_))
        return pool->Register(assetName, copy);
    Destroy(copy);
    return nullptr;
}

void NormalPool::UnSpawn(Ref<SceneObject> object) {
    if (object.WasSet() && !object) return;
    Pool().Unspawn(object);
}

void NormalPool::DestroyObjectPool() {
    GameFrameEntry::GetModule<ObjectPoolManager>().DestroyPool(name_);
    Destroy(root_);
    for (const auto& [name, info] : templates_) GameFrameEntry::GetModule<ResourcesModule>().UnloadUnusedBundle(info);
    templates_.Clear();
}

}

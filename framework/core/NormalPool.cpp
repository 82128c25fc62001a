#include "framework/core/NormalPool.hpp"
#include "engine/assets/Resources.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/ObjectPoolManager.hpp"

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

void NormalPool::CreateObjectPool(const std::string& name, int capacity, float expireSeconds, Ref<SceneObject> root) {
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

void NormalPool::Spawn(const std::string& assetName, Callback<void(Ref<SceneObject>)> result) {
    if (Ref<SceneObject> idle = Pool().Spawn(assetName).As<SceneObject>()) {
        result(idle);
        return;
    }
    Ref<SceneObject> source = LoadResource<SceneObject>(assetName);
    if (!source) return;
    Ref<SceneObject> copy = Instantiate(source);
    copy->SetActive(false);
    Pool().Register(std::make_unique<PooledGameObject>(assetName, copy, root_), true);
    result(copy);
}

void NormalPool::UnSpawn(Ref<SceneObject> object) { Pool().Unspawn(object); }

void NormalPool::DestroyObjectPool() {
    GameFrameEntry::GetModule<ObjectPoolManager>().DestroyPool(name_);
    Destroy(root_);
}

}

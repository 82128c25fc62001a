#include "framework/core/ObjectPoolManager.hpp"
#include "framework/core/GameFrameworkException.hpp"

namespace GameFramework {

ObjectPool& ObjectPoolManager::CreatePool(const std::string& name) {
    auto [place, isNew] = pools_.try_emplace(name, name);
    if (!isNew) throw GameFrameworkException("There is a pool '" + name + "' already.");
    return place->second;
}

ObjectPool* ObjectPoolManager::FindPool(const std::string& name) {
    auto pool = pools_.find(name);
    return pool == pools_.end() ? nullptr : &pool->second;
}

void ObjectPoolManager::Update(float elapseSeconds, float realElapseSeconds) {
    for (auto& [name, pool] : pools_) pool.Update(realElapseSeconds);
}

void ObjectPoolManager::Shutdown() {
    pools_.clear();
    IsInit = false;
}

}

#include "framework/ui/TemplatePool.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

void TemplatePool::OnInit() {
    root_ = NewObject("Pool");
    TheWorld().Keep(root_);
    root_->SetActive(false);
}

void TemplatePool::OnDispose() {
    Destroy(root_);
    root_ = nullptr;
    free_.clear();
    sources_.clear();
}

// Removes copies that were destroyed elsewhere, and those whose template is gone with its bundle.
void TemplatePool::ForgetDestroyed() {
    std::erase_if(sources_, [](const auto& entry) { return !entry.first; });
    std::erase_if(free_, [](const auto& pool) {
        if (pool.first) return false;
        for (const Ref<SceneObject>& copy : pool.second) Destroy(copy);
        return true;
    });
    nextCleaning_ = 2 * (sources_.size() + free_.size()) + 100;
}

void TemplatePool::CreatePool(Ref<SceneObject> source, int count) {
    if (!source) return CLog::Error("模板加载失败，请检查代码");
    if (sources_.size() + free_.size() >= nextCleaning_) ForgetDestroyed();
    auto [pool, isNew] = free_.try_emplace(source);
    if (!isNew) return;
    // Under the inactive root, the copies don't start running. They are inactive themselves, too, so that Spawn can set
    // their pose first.
    for (int i = 0; i < count; ++i) pool->second.emplace_back(Instantiate(source, root_))->SetActive(false);
}

Ref<SceneObject> TemplatePool::Spawn(Ref<SceneObject> source, Ref<SceneObject> parent, Vec3 position, Vec3 scale,
                                     const Quat& rotation) {
    auto pool = free_.find(source);
    Ref<SceneObject> copy;
    while (!copy && pool != free_.end() && !pool->second.empty()) {
        copy = pool->second.front();
        pool->second.pop_front();
    }
    if (copy)
        copy->SetParent(parent, KeepPose::Local);
    else
        copy = Instantiate(source, parent);
    copy->transform.SetLocalPosition(position);
    copy->transform.SetLocalScale(scale);
    copy->transform.SetLocalRotation(rotation);
    copy->SetActive(true);
    if (pool == free_.end()) return copy;
    if (sources_.size() + free_.size() >= nextCleaning_) ForgetDestroyed();
    sources_[copy] = source;
    return copy;
}

void TemplatePool::Recycle(Ref<SceneObject> copy) {
    if (!root_ || !copy) return;
    auto source = sources_.extract(copy);
    auto pool = source ? free_.find(source.mapped()) : free_.end();
    if (pool == free_.end()) {
        CLog::Warning("没回收物体，请检查代码", copy->Name());
        Destroy(copy);
        return;
    }
    pool->second.push_back(copy);
    copy->SetActive(false);
    copy->SetParent(root_, KeepPose::Local);
}

}

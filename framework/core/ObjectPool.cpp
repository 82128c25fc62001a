#include "framework/core/ObjectPool.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/Utils.hpp"
#include <algorithm>

namespace GameFramework {

ObjectPool::~ObjectPool() {
    for (Entry& entry : entries_) entry.object->ReleaseTarget();
}

std::vector<ObjectInfo> ObjectPool::GetAllObjectInfos() const {
    std::vector<ObjectInfo> infos;
    for (const auto& [object, inUse] : entries_)
        infos.push_back({object->Name, object->Locked, object->Priority, object->LastUseTime, inUse});
    return infos;
}

void ObjectPool::SetCapacity(int capacity) {
    if (capacity < 0) throw GameFrameworkException("Capacity is invalid.");
    if (std::exchange(capacity_, capacity) != capacity) Release();
}

void ObjectPool::SetExpireTime(float seconds) {
    if (seconds < 0) throw GameFrameworkException("ExpireTime is invalid.");
    if (std::exchange(expireSeconds_, seconds) != seconds) Release();
}

void ObjectPool::Register(std::unique_ptr<ObjectBase> entry, bool inUse) {
    entries_.push_back({std::move(entry), inUse});
    if (Count() > capacity_) Release();
}

Ref<Object> ObjectPool::Spawn(const std::string& name) {
    DropDead();
    auto idle =
        std::ranges::find_if(entries_, [&](const Entry& entry) { return !entry.inUse && entry.object->Name == name; });
    if (idle == entries_.end()) return nullptr;
    idle->inUse = true;
    idle->object->LastUseTime = LocalNow();
    Ref<Object> target = idle->object->Target;
    idle->object->OnTaken();
    return target;
}

void ObjectPool::Unspawn(Ref<Object> target) {
    auto found = std::ranges::find_if(entries_, [&](const Entry& entry) { return entry.object->Target == target; });
    if (!target || found == entries_.end()) throw GameFrameworkException("Pool '" + name_ + "' has no such object.");
    // Returning it again would overwrite the parent it came from.
    if (!std::exchange(found->inUse, false)) return;
    found->object->LastUseTime = LocalNow();
    found->object->OnReturned();
    if (Count() > capacity_) Release();
}

// Objects may have been destroyed elsewhere.
void ObjectPool::DropDead() {
    std::erase_if(entries_, [](const Entry& entry) { return !entry.object->Target; });
}

void ObjectPool::Release() {
    sinceRelease_ = 0;
    DropDead();
    // One time for all, so that the order below stays consistent during sorting.
    auto expired = [this, now = LocalNow()](const ObjectBase& object) {
        return expireSeconds_ < FLT_MAX && object.LastUseTime.AddSeconds(expireSeconds_) <= now;
    };
    std::vector<ObjectBase*> waiting;
    for (const auto& [object, inUse] : entries_)
        if (!inUse && !object->Locked) waiting.push_back(object.get());
    std::ranges::sort(waiting, {}, [&](const ObjectBase* each) {
        return std::tuple(!expired(*each), each->Priority, each->LastUseTime);
    });
    int tooMany = Count() - capacity_;
    for (ObjectBase* object : waiting) {
        if (tooMany-- <= 0 && !expired(*object)) break;
        Utils::LogForMat("Object pool '{0}' release '{1}'.", name_, object->Name);
        object->ReleaseTarget();
        std::erase_if(entries_, [=](const Entry& entry) { return entry.object.get() == object; });
    }
}

void ObjectPool::Update(float realElapseSeconds) {
    sinceRelease_ += realElapseSeconds;
    if (sinceRelease_ < interval_) return;
    Release();
    Utils::LogForMat("Object pool '{0}' auto release complete.", name_);
}

}

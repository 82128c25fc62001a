#include "framework/core/ReferencePool.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/base/TypeName.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include <algorithm>
#include <typeindex>

namespace GameFramework {
namespace {

struct Pools {
    std::mutex mutex;
    engine::OrderedMap<std::type_index, std::shared_ptr<ReferenceTypePool>> byType;
};
// Never destroyed: other threads may still log while the program ends.
Pools& All() {
    static Pools& pools = *new Pools;
    return pools;
}

}

ReferenceTypePool::Reference ReferenceTypePool::Acquire(Maker make) {
    ++using_;
    ++acquired_;
    {
        std::scoped_lock lock(mutex_);
        if (!free_.empty()) {
            Reference reference = std::move(free_.front());
            free_.pop_front();
            return reference;
        }
    }
    ++added_;
    return make();
}

void ReferenceTypePool::Release(Reference reference) {
    reference->Clear();
    {
        std::scoped_lock lock(mutex_);
        if (ReferencePool::EnableStrictCheck && std::ranges::find(free_, reference) != free_.end())
            throw GameFrameworkException("The reference has been released.");
        free_.push_back(std::move(reference));
    }
    ++released_;
    --using_;
}

void ReferenceTypePool::Add(int count, Maker make) {
    std::scoped_lock lock(mutex_);
    added_ += count;
    while (count-- > 0) free_.push_back(make());
}

void ReferenceTypePool::Remove(int count) {
    std::scoped_lock lock(mutex_);
    count = std::min(count, static_cast<int>(free_.size()));
    removed_ += count;
    free_.erase(free_.begin(), free_.begin() + count);
}

ReferencePoolInfo ReferenceTypePool::Info() const {
    std::scoped_lock lock(mutex_);
    return {type_, static_cast<int>(free_.size()), using_, acquired_, released_, added_, removed_};
}

std::shared_ptr<ReferenceTypePool> ReferencePool::PoolOf(const std::type_info& type) {
    std::scoped_lock lock(All().mutex);
    auto& pool = All().byType[type];
    if (!pool) pool = std::make_shared<ReferenceTypePool>(engine::TypeName(type));
    return pool;
}

void ReferencePool::Release(std::shared_ptr<IReference> reference) {
    if (!reference) throw GameFrameworkException("Reference is invalid.");
    const IReference& object = *reference;
    PoolOf(typeid(object))->Release(std::move(reference));
}

void ReferencePool::ClearAll() {
    std::scoped_lock lock(All().mutex);
    All().byType.Clear();
}

int ReferencePool::Count() {
    std::scoped_lock lock(All().mutex);
    return static_cast<int>(All().byType.Count());
}

std::vector<ReferencePoolInfo> ReferencePool::GetAllReferencePoolInfos() {
    std::scoped_lock lock(All().mutex);
    std::vector<ReferencePoolInfo> infos;
    for (const auto& [type, pool] : All().byType) infos.push_back(pool->Info());
    return infos;
}

}

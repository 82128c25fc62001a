#include "framework/core/ReferencePool.hpp"
#include "engine/base/TypeName.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include <algorithm>

namespace GameFramework {

ReferenceTypePool::Reference ReferenceTypePool::New() {
    const Maker make = make_;
    if (!make) throw GameFrameworkException("Reference type '" + DottedName(type_) + "' is invalid.");
    Reference reference = make();
    ++added_;
    return reference;
}

ReferenceTypePool::Reference ReferenceTypePool::Acquire(Maker make) {
    if (make) make_ = make;
    Reference reference;
    {
        std::scoped_lock lock(mutex_);
        if (!free_.empty()) {
            reference = std::move(free_.front());
            free_.pop_front();
        }
    }
    if (!reference) reference = New();
    ++using_;
    ++acquired_;
    return reference;
}

void ReferenceTypePool::Release(Reference reference, bool strict) {
    reference->Clear();
    {
        std::scoped_lock lock(mutex_);
        if (strict && std::ranges::find(free_, reference) != free_.end())
            throw GameFrameworkException("The reference has been released.");
        free_.push_back(std::move(reference));
    }
    ++released_;
    --using_;
}

void ReferenceTypePool::Add(int count, Maker make) {
    if (make) make_ = make;
    std::scoped_lock lock(mutex_);
    while (count-- > 0) free_.push_back(New());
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

std::shared_ptr<ReferenceTypePool> ReferencePools::Of(const std::type_info& type) {
    std::scoped_lock lock(mutex_);
    auto& pool = byType_[type];
    if (!pool) pool = std::make_shared<ReferenceTypePool>(TypeName(type));
    return pool;
}

void ReferencePools::Release(std::shared_ptr<IReference> reference, bool strict) {
    if (!reference) throw GameFrameworkException("Reference is invalid.");
    const IReference& object = *reference;
    Of(typeid(object))->Release(std::move(reference), strict);
}

void ReferencePools::ClearAll() {
    std::scoped_lock lock(mutex_);
    byType_.Clear();
}

int ReferencePools::Count() {
    std::scoped_lock lock(mutex_);
    return static_cast<int>(byType_.Count());
}

std::vector<ReferencePoolInfo> ReferencePools::Infos() {
    std::scoped_lock lock(mutex_);
    std::vector<ReferencePoolInfo> infos;
    for (const auto& [type, pool] : byType_) infos.push_back(pool->Info());
    return infos;
}

}

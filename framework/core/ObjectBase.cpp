#include "framework/core/ObjectBase.hpp"
#include "framework/core/GameFrameworkException.hpp"

namespace GameFramework {

ObjectBase::ObjectBase(std::string name, Ref<Object> target, bool locked, int priority)
    : Name(std::move(name)), Target(target), Locked(locked), Priority(priority) {
    if (!target) throw GameFrameworkException("Target '" + Name + "' is invalid.");
}

std::size_t ObjectBase::HashCode() {
    if (hashCode_ == 0) hashCode_ = std::hash<Object*>()(Target.Get());
    return hashCode_;
}

}

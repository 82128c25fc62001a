#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// An entry of an ObjectPool: a pooled object and what is known of it.
class ObjectBase {
public:
    // The target has to exist.
    ObjectBase(std::string name, Ref<Object> target, bool locked = false, int priority = 0);
    virtual ~ObjectBase() = default;

    std::string Name;
    Ref<Object> Target;
    // Stays in the pool whatever happens.
    bool Locked;
    // When there are too many, lower ones go first.
    int Priority;
    Date LastUseTime = LocalNow();

    // Of the target, unless another one was set.
    virtual std::size_t HashCode();
    virtual void SetHashCode(std::size_t hashCode) { hashCode_ = hashCode; }

    virtual void OnTaken() {}
    virtual void OnReturned() {}
    // The pool lets it go.
    virtual void ReleaseTarget() = 0;

private:
    std::size_t hashCode_ = 0;
};

// What a pool tells of an entry.
struct ObjectInfo {
    std::string Name;
    bool Locked = false;
    int Priority = 0;
    Date LastUseTime;
    int SpawnCount = 0;
    bool IsInUse() const { return SpawnCount > 0; }
};

}

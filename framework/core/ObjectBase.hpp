#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// An entry of an ObjectPool: a pooled object and what the pool knows about it.
class ObjectBase {
public:
    // The target must not be null.
    ObjectBase(std::string name, Ref<Object> target, bool locked = false, int priority = 0);
    virtual ~ObjectBase() = default;

    std::string Name;
    Ref<Object> Target;
    // Never released by the pool.
    bool Locked;
    // When there are too many entries, lower priorities go first.
    int Priority;
    Date LastUseTime = LocalNow();

    // The target's, unless another one was set.
    virtual std::size_t HashCode();
    virtual void SetHashCode(std::size_t hashCode) { hashCode_ = hashCode; }

    virtual void OnTaken() {}
    virtual void OnReturned() {}
    // Called when the pool lets the target go.
    virtual void ReleaseTarget() = 0;

private:
    std::size_t hashCode_ = 0;
};

// What a pool reports about an entry.
struct ObjectInfo {
    std::string Name;
    bool Locked = false;
    int Priority = 0;
    Date LastUseTime;
    int SpawnCount = 0;
    bool IsInUse() const { return SpawnCount > 0; }
};

}

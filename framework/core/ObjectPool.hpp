#pragma once
#include "framework/core/ObjectBase.hpp"
#include <cfloat>
#include <climits>
#include <memory>

namespace GameFramework {

// Objects that wait to be used again. Each has one user at a time. What waits for longer than the expire time goes, and so
// does what is above the capacity, lowest priority and longest unused first.
class ObjectPool {
public:
    explicit ObjectPool(std::string name) : name_(std::move(name)) {}
    ~ObjectPool();

    const std::string& Name() const { return name_; }
    int Count() const { return static_cast<int>(entries_.size()); }
    std::vector<ObjectInfo> GetAllObjectInfos() const;

    // In seconds. Negative values raise GameFrameworkException; a change looks at once for what has to go.
    void SetCapacity(int capacity);
    void SetExpireTime(float seconds);
    void SetAutoReleaseInterval(float seconds) { interval_ = seconds; }

    void Register(std::unique_ptr<ObjectBase> entry, bool inUse);
    // One of this name that waits, or none.
    Ref<Object> Spawn(const std::string& name);
    void Unspawn(Ref<Object> target);
    void Release();
    void Update(float realElapseSeconds);

private:
    struct Entry {
        std::unique_ptr<ObjectBase> object;
        bool inUse;
    };
    void DropDead();

    std::string name_;
    std::vector<Entry> entries_;
    int capacity_ = INT_MAX;
    float expireSeconds_ = FLT_MAX, interval_ = FLT_MAX, sinceRelease_ = 0;
};

}

#pragma once
#include "framework/core/ObjectBase.hpp"
#include <cfloat>
#include <climits>
#include <memory>

namespace GameFramework {

// Objects waiting to be reused, each with one user at a time. An object is released once it has waited longer than the
// expire time. Objects above the capacity are released too, lowest priority and longest unused first.
class ObjectPool {
public:
    explicit ObjectPool(std::string name) : name_(std::move(name)) {}
    ~ObjectPool();

    const std::string& Name() const { return name_; }
    int Count() const { return static_cast<int>(entries_.size()); }
    std::vector<ObjectInfo> GetAllObjectInfos() const;

    // In seconds. Negative values throw GameFrameworkException. A change releases at once what no longer fits.
    void SetCapacity(int capacity);
    void SetExpireTime(float seconds);
    void SetAutoReleaseInterval(float seconds) { interval_ = seconds; }

    void Register(std::unique_ptr<ObjectBase> entry, bool inUse);
    // A waiting object of this name, or null.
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

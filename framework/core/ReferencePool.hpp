#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/core/GameFramework.hpp"
#include <atomic>
#include <climits>
#include <deque>
#include <memory>
#include <mutex>
#include <string>
#include <typeindex>
#include <vector>

namespace GameFramework {

// A plain object that is reused instead of created anew. Clear makes it like new.
class IReference {
public:
    virtual ~IReference() = default;
    virtual void Clear() = 0;
};

// What a pool has done so far.
struct ReferencePoolInfo {
    std::string Type; // with namespaces
    int UnusedReferenceCount = 0, UsingReferenceCount = 0;
    int AcquireReferenceCount = 0, ReleaseReferenceCount = 0;
    int AddReferenceCount = 0, RemoveReferenceCount = 0;
};

// The free objects of one class, reused in the order they were released.
class ReferenceTypePool {
public:
    using Reference = std::shared_ptr<IReference>;
    using Maker = Reference (*)();

    explicit ReferenceTypePool(std::string type) : type_(std::move(type)) {}
    // Without a maker, the one from an earlier call is used.
    Reference Acquire(Maker make = nullptr);
    void Release(Reference reference, bool strict);
    void Add(int count, Maker make = nullptr);
    void Remove(int count);
    ReferencePoolInfo Info() const;

private:
    Reference New();

    std::string type_;
    std::atomic<Maker> make_ = nullptr;
    mutable std::mutex mutex_;
    // An object that was released twice is in here twice.
    std::deque<Reference> free_;
    std::atomic<int> using_ = 0, acquired_ = 0, released_ = 0, added_ = 0, removed_ = 0;
};

// The free objects of all classes.
class ReferencePools {
public:
    std::shared_ptr<ReferenceTypePool> Of(const std::type_info& type);
    void Release(std::shared_ptr<IReference> reference, bool strict);
    void ClearAll();
    int Count();
    std::vector<ReferencePoolInfo> Infos();

private:
    std::mutex mutex_;
    OrderedMap<std::type_index, std::shared_ptr<ReferenceTypePool>> byType_;
};

// Reusable objects of all classes, usable from any thread. Each Owner has its own pool.
template<class Owner>
class ReferencePoolOf {
public:
    // Refuses to release an object twice, at the cost of a search.
    static inline std::atomic<bool> EnableStrictCheck = false;

    template<class T>
    static std::shared_ptr<T> Acquire() {
        return std::static_pointer_cast<T>(Pools().Of(typeid(T))->Acquire(&Make<T>));
    }
    static void Release(std::shared_ptr<IReference> reference) {
        Pools().Release(std::move(reference), EnableStrictCheck);
    }

    // Creates free objects in advance, or drops some or all of them.
    template<class T>
    static void Add(int count) {
        Pools().Of(typeid(T))->Add(count, &Make<T>);
    }
    template<class T>
    static void Remove(int count) {
        Remove(typeid(T), count);
    }
    template<class T>
    static void RemoveAll() {
        Remove<T>(INT_MAX);
    }
    static void ClearAll() { Pools().ClearAll(); }

    // The same for a class known only at run time. Throws GameFrameworkException if the pool has to create one but has
    // never seen the class.
    static std::shared_ptr<IReference> Acquire(const std::type_info& type) { return Pools().Of(type)->Acquire(); }
    static void Add(const std::type_info& type, int count) { Pools().Of(type)->Add(count); }
    static void Remove(const std::type_info& type, int count) { Pools().Of(type)->Remove(count); }
    static void RemoveAll(const std::type_info& type) { Remove(type, INT_MAX); }

    // The number of classes.
    static int Count() { return Pools().Count(); }
    static std::vector<ReferencePoolInfo> GetAllReferencePoolInfos() { return Pools().Infos(); }

private:
    template<class T>
    static std::shared_ptr<IReference> Make() {
        return std::make_shared<T>();
    }
    // Never destroyed, because other threads may still log while the program ends.
    static ReferencePools& Pools() {
        static ReferencePools& pools = *new ReferencePools;
        return pools;
    }
};

// The framework's pool.
//
//     std::shared_ptr<LogEntry> entry = ReferencePool::Acquire<LogEntry>();
//     ReferencePool::Release(entry);
class ReferencePool : public ReferencePoolOf<ReferencePool> {};

}

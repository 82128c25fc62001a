#pragma once
#include "engine/base/Log.hpp"
#include <algorithm>
#include <functional>
#include <memory>
#include <unordered_set>
#include <vector>

namespace GameFramework {

// Objects that are needed briefly, again and again. The pool owns them: give back what you take.
template<class T>
class ObjectStackPool {
public:
    using Action = std::function<void(T&)>;
    explicit ObjectStackPool(Action onGet = {}, Action onRelease = {})
        : onGet_(std::move(onGet)), onRelease_(std::move(onRelease)) {}

    T& Get() {
        if (inactive_.empty()) inactive_.push_back(all_.emplace_back(std::make_unique<T>()).get());
        T& element = *inactive_.back();
        inactive_.pop_back();
        if (onGet_) onGet_(element);
        return element;
    }
    void Release(T& element) {
        if (std::ranges::find(inactive_, &element) != inactive_.end())
            return engine::LogError("Internal error. Trying to destroy object that is already released to pool.");
        if (onRelease_) onRelease_(element);
        inactive_.push_back(&element);
    }

    int countAll() const { return static_cast<int>(all_.size()); }
    int countInactive() const { return static_cast<int>(inactive_.size()); }
    int countActive() const { return countAll() - countInactive(); }

private:
    std::vector<std::unique_ptr<T>> all_;
    std::vector<T*> inactive_;
    Action onGet_, onRelease_;
};

// Empty lists and sets that keep their capacity, for work done every frame:
//
//     std::vector<Own<Task>>& due = ListPool<Own<Task>>::Get();
//     ...
//     ListPool<Own<Task>>::Release(due);
template<class Collection>
class CollectionPool {
public:
    static Collection& Get() { return Pool().Get(); }
    static void Release(Collection& collection) { Pool().Release(collection); }

private:
    static ObjectStackPool<Collection>& Pool() {
        static ObjectStackPool<Collection> pool({}, [](Collection& collection) { collection.clear(); });
        return pool;
    }
};
template<class T>
using ListPool = CollectionPool<std::vector<T>>;
template<class T>
using HashSetPool = CollectionPool<std::unordered_set<T>>;

}

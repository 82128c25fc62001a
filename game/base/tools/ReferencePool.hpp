#pragma once
#include "framework/core/ReferencePool.hpp"

namespace Proj_vekt {

// Reusable objects of the battle and the screens, apart from the framework's own. A level that ends for good empties it.
class ReferencePool : public GameFramework::ReferencePoolOf<ReferencePool> {
public:
    static void OnDispose() {
        ClearAll();
        EnableStrictCheck = false;
    }
};

// A list that keeps its memory from one use to the next.
template<class T>
class ReferenceList : public GameFramework::IReference, public std::vector<T> {
public:
    void Clear() override { this->clear(); }
};

struct ReferenceExtension {
    template<class T>
    static std::shared_ptr<ReferenceList<T>> AcquireReferenceList() {
        return ReferencePool::Acquire<ReferenceList<T>>();
    }
    template<class T>
    static void ReleaseReferenceList(std::shared_ptr<ReferenceList<T>> list) {
        ReferencePool::Release(std::move(list));
    }
};

}

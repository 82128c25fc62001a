#pragma once
#include "framework/core/ReferencePool.hpp"

namespace Proj_vekt {

// Reusable objects for the battle and the screens, separate from the framework's pool. Emptied when a level ends for
// good.
class ReferencePool : public GameFramework::ReferencePoolOf<ReferencePool> {
public:
    static void OnDispose() {
        ClearAll();
        EnableStrictCheck = false;
    }
};

// A list that keeps its memory between uses.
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

#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct Helper {
    // A component on a new object of its own, which gets the name of the class.
    template<class T>
    static Ref<T> CreateHelper() {
        return NewObject(std::string(ShortTypeName<T>()))->template Add<T>();
    }
};

}

#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct Helper {
    // Creates a component on a new object of its own, named after the class.
    template<class T>
    static Ref<T> CreateHelper() {
        return NewObject(std::string(ShortTypeName<T>()))->template Add<T>();
    }
};

}

#pragma once
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct TransformTools {
    // The nearest canvas above an object, without its own; none when there is none.
    static Ref<Canvas> FindNearCanvas(Ref<SceneObject> object) {
        Ref<SceneObject> parent = object->Parent();
        return parent ? parent->GetUpwards<Canvas>() : nullptr;
    }
    // All objects of this name below another one, but for those below one that was found.
    static std::vector<Ref<SceneObject>> FindAll(Ref<SceneObject> root, std::string_view name);
};

}

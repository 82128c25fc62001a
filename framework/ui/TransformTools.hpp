#pragma once
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct TransformTools {
    // The nearest canvas above an object, not counting its own. Null if there is none.
    static Ref<Canvas> FindNearCanvas(Ref<SceneObject> object) {
        Ref<SceneObject> parent = object->Parent();
        return parent ? parent->GetUpwards<Canvas>() : nullptr;
    }
    // All objects of this name under another one, except those under a match.
    static std::vector<Ref<SceneObject>> FindAll(Ref<SceneObject> root, std::string_view name);
};

}

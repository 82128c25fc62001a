#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Copies of the templates that are built into the program, by name, reused for the whole run.
struct SceneObjectPool {
    // Takes a position in the world. Null if there is no such template.
    static Ref<SceneObject> GetObj(const std::string& name, Vec3 position, const std::string& folder = {});
    static void RecycleObj(Ref<SceneObject> object);
};

}

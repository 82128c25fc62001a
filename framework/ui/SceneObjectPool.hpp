#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Copies of the templates that come with the program, by name, used again for the whole run.
struct SceneObjectPool {
    // At this place in the world; none when there is no such template.
    static Ref<SceneObject> GetObj(const std::string& name, Vec3 position, const std::string& folder = {});
    static void RecycleObj(Ref<SceneObject> object);
};

}

#pragma once
#include "engine/scene/World.hpp"

namespace GameFramework {

// The one component of its class, on the object of that name, which outlives the scenes. Made where it is missing.
template<class T>
engine::Ref<T> KeptComponent(const char* objectName) {
    static engine::Ref<T> component;
    if (!component) {
        engine::Ref<engine::SceneObject> object = engine::TheWorld().Find(objectName);
        if (!object) object = engine::NewObject(objectName);
        engine::TheWorld().Keep(object);
        component = object->GetOrAdd<T>();
    }
    return component;
}

}

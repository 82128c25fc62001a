#pragma once
#include "engine/scene/World.hpp"

namespace GameFramework {

// The only component of its class, on an object of that name that outlives the scenes. Created if missing.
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

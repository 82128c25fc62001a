#pragma once
#include "engine/base/Object.hpp"
#include <string>
#include <vector>

namespace GameFramework {

// An object that the engine holds at the moment: a scene object, a component or an asset.
struct LivingObject {
    std::string name, type; // its class, without namespaces
    std::int64_t size = 0;  // bytes
};
std::vector<LivingObject> FindLivingObjects(bool (*filter)(const engine::Object& object));

// All objects of these classes and of classes derived from them.
template<class... T>
std::vector<LivingObject> FindAll() {
    return FindLivingObjects(
        [](const engine::Object& object) { return ((dynamic_cast<const T*>(&object) != nullptr) || ...); });
}

// The shaders are part of the program: the size is that of their code.
std::vector<LivingObject> FindShaders();

}

#include "debugger/memory/LivingObjects.hpp"
#include "engine/app/MemorySize.hpp"
#include "engine/assets/Asset.hpp"
#include "engine/base/AllObjects.hpp"
#include "engine/base/TypeName.hpp"
#include "engine/render/ShaderSource.hpp"
#include "engine/scene/SceneObject.hpp"

namespace GameFramework {
namespace {

std::string NameOf(const engine::Object& object) {
    if (auto* asset = dynamic_cast<const engine::Asset*>(&object)) return asset->Name();
    if (auto* node = dynamic_cast<const engine::SceneObject*>(&object)) return node->Name();
    if (auto* component = dynamic_cast<const engine::Component*>(&object)) return component->Node().Name();
    return {};
}

}

std::vector<LivingObject> FindLivingObjects(bool (*filter)(const engine::Object& object)) {
    std::vector<LivingObject> found;
    for (const engine::Object* object : engine::AllObjects()) {
        auto size = static_cast<std::int64_t>(engine::MemorySize(*object));
        if (size == 0 || !filter(*object)) continue;
        found.push_back({NameOf(*object), std::string(engine::ShortName(engine::TypeName(typeid(*object)))), size});
    }
    return found;
}

std::vector<LivingObject> FindShaders() {
    std::vector<LivingObject> found;
    for (const std::vector<engine::Shader>* shaders : {&engine::PictureShaders, &engine::ModelShaders})
        for (const engine::Shader& shader : *shaders)
            found.push_back(
                {std::string(shader.name), "Shader", static_cast<std::int64_t>(sizeof shader + shader.code.size())});
    return found;
}

}

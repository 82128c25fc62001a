#include "engine/scene/Hooks.hpp"

namespace engine {

bool CallOperation(const SceneObject& node, const std::string& operation, const std::string& argument) {
    const std::vector<Ref<Component>> components(node.Components().begin(), node.Components().end());
    bool isHeard = false;
    for (const Ref<Component>& component : components) {
        const Operation* found = component ? component->Class().FindOperation(operation) : nullptr;
        if (!found) continue;
        isHeard = true;
        CallHook(*component, operation, [&] { found->call(*component, argument, nullptr); });
    }
    return isHeard;
}

}

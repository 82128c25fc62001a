#pragma once
#include "engine/base/Guarded.hpp"
#include "engine/base/TypeName.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

// How the engine calls a component: an exception ends here, and the log names the component.
//
//     CallHook(*component, "OnUpdate", [&] { component->OnUpdate(); });
template<class Call>
void CallHook(const Component& component, std::string_view hook, const Call& call) {
    auto place = [&] {
        return std::string(component.Class().name).append(".").append(hook) + " of \"" + component.Node().Path() + "\"";
    };
    Guarded(place, call);
}

// Calls the node's active components that implement Handler. Each may change the node's components, or destroy them
// all.
//
//     CallHandlers<PressHandler>(node, [](PressHandler& handler) { handler.OnPress(); });
template<class Handler, class Call>
void CallHandlers(const SceneObject& node, const Call& call) {
    const std::vector<Ref<Component>> components(node.Components().begin(), node.Components().end());
    for (const Ref<Component>& component : components) {
        auto* handler = component && component->Active() ? dynamic_cast<Handler*>(component.Get()) : nullptr;
        if (handler) CallHook(*component, ShortTypeName<Handler>(), [&] { call(*handler); });
    }
}

// Calls the operation of every component on the node that has it; returns false if none has.
bool CallOperation(const SceneObject& node, const std::string& operation, const std::string& argument);

}

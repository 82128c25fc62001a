#pragma once
#include "engine/base/Guarded.hpp"
#include "engine/base/TypeName.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

// How the engine calls a component: an error ends there, and the log tells whose it was.
//
//     CallHook(*component, "OnUpdate", [&] { component->OnUpdate(); });
template<class Call>
void CallHook(const Component& component, std::string_view hook, const Call& call) {
    auto place = [&] {
        return std::string(component.Class().name).append(".").append(hook) + " of \"" + component.Node().Path() + "\"";
    };
    Guarded(place, call);
}

// Calls the active components of the node that are such handlers. Each may change the components, or end them all.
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

// Calls the operation of each component of the node that has it; false when none has.
bool CallOperation(const SceneObject& node, const std::string& operation, const std::string& argument);

}

#include "engine/scene/BoundCall.hpp"
#include "engine/scene/Hooks.hpp"

namespace engine {

void RunCalls(const std::vector<BoundCall>& calls, Component& sender) {
    Ref<Component> from = &sender;
    // A call may destroy the sender, and the list with it.
    for (const BoundCall& call : std::vector(calls)) {
        if (!call.target) continue;
        const Operation* operation = call.target->Class().FindOperation(call.operation);
        if (operation)
            CallHook(*call.target, call.operation, [&] { operation->call(*call.target, call.argument, from.Get()); });
        else
            LogWarning(std::string(call.target->Class().name) + " has no operation \"" + call.operation + "\"");
    }
}

}

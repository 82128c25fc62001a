#pragma once
#include "engine/scene/Component.hpp"

namespace engine {

// A call that is set up in a template: an operation of a component, with a fixed argument or none. If the operation
// takes a Ref to a component, it gets the sender. A component that raises events for templates has a list of these
// calls beside the event for code:
//
//     Event<void()> clicked;
//     std::vector<BoundCall> onClick;                      // described, so that templates can fill it
//     ...
//     RunCalls(onClick, *this);
//     clicked();
struct BoundCall {
    Ref<Component> target;
    std::string operation, argument;
};
BOOST_DESCRIBE_STRUCT(BoundCall, (), (target, operation, argument))

// Skips targets that are gone, and logs unknown operations.
void RunCalls(const std::vector<BoundCall>& calls, Component& sender);

}

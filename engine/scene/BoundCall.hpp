#pragma once
#include "engine/scene/Component.hpp"

namespace engine {

// A call that a template sets up: an operation of a component, with a fixed argument or none. One that takes a Ref to a
// component gets the sender. A component that raises events to templates has a list of them beside the event for code:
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

// Targets that are gone are skipped; an unknown operation is logged.
void RunCalls(const std::vector<BoundCall>& calls, Component& sender);

}

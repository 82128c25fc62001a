#include "engine/scene/Component.hpp"
#include "engine/scene/World.hpp"

namespace engine {

Component::Component() = default;

void Component::SetEnabled(bool enabled) {
    enabled_ = enabled;
    if (created_) TheWorld().SetRunning(*this, enabled && node_->ActiveInTree());
}

// Routines depend on the object being active, not on the component's own switch.
bool Component::CanRunRoutines() const { return node_ && node_->ActiveInTree(); }

const Operation* ComponentClass::FindOperation(std::string_view operation) const {
    for (const Operation& each : operations)
        if (each.name == operation) return &each;
    return nullptr;
}

namespace {
std::vector<const ComponentClass*>& Registered() {
    static auto& classes = *new std::vector<const ComponentClass*>;
    return classes;
}
}

void RegisterComponent(const ComponentClass& componentClass) {
    auto& classes = Registered();
    if (std::find(classes.begin(), classes.end(), &componentClass) == classes.end()) classes.push_back(&componentClass);
}

const ComponentClass* FindComponentClass(std::string_view name) {
    for (const ComponentClass* each : Registered())
        if (each->name == name) return each;
    for (const ComponentClass* each : Registered())
        if (ShortName(each->name) == name) return each;
    return nullptr;
}

std::span<const ComponentClass* const> ComponentClasses() { return Registered(); }

}

#include "engine/animation/Animated.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/time/Clock.hpp"

namespace engine {

namespace {
std::vector<Ref<Animated>>& Animations() {
    static auto& running = *new std::vector<Ref<Animated>>;
    return running;
}
}

void Animated::OnEnabled() { Animations().push_back(this); }
void Animated::OnDisabled() { std::erase(Animations(), Ref(this)); }

void UpdateAnimations() {
    for (const Ref<Animated>& each : std::vector(Animations())) {
        if (!each || !each->Active()) continue;
        const float seconds = (each->unscaled ? Time().UnscaledDeltaTime() : Time().DeltaTime()) * each->speed;
        CallHook(*each, "Step", [&] { each->Step(seconds); });
    }
}

}

#include "engine/animation/Animated.hpp"
#include "engine/base/Log.hpp"
#include "engine/time/Clock.hpp"

namespace engine {

namespace {
std::vector<Ref<Animated>>& Running() {
    static auto& running = *new std::vector<Ref<Animated>>;
    return running;
}
}

void Animated::OnEnabled() { Running().push_back(this); }
void Animated::OnDisabled() { std::erase(Running(), Ref(this)); }

void UpdateAnimations() {
    for (const Ref<Animated>& each : std::vector(Running())) {
        if (!each || !each->Active()) continue;
        try {
            each->Step((each->unscaled ? Time().UnscaledDeltaTime() : Time().DeltaTime()) * each->speed);
        } catch (...) {
            LogError("The animation of \"" + each->Node().Path() + "\"", std::current_exception());
        }
    }
}

}

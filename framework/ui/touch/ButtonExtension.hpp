#pragma once
#include "engine/base/Event.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct ButtonExtension {
    // Replaces all handlers that code has added. Those from the template stay.
    static void AddRemoveListener(Event<void()>& event, Action callback) {
        event.Clear();
        event.Add(std::move(callback));
    }
};

}

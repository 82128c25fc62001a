#pragma once
#include "engine/base/Event.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct ButtonExtension {
    // Takes the place of all handlers that code has added; those of the template stay.
    static void AddRemoveListener(Event<void()>& event, Action callback) {
        event.Clear();
        event.Add(std::move(callback));
    }
};

}

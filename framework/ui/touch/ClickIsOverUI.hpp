#pragma once
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Whether a point on the screen is over something that catches touches.
struct ClickIsOverUI {
    // Always true if the scene has no event system.
    static bool IsPointerOverUIObject(Vec2 screenPosition) {
        return !EventSystem::Current() || !RaycastAll(screenPosition).empty();
    }
    // For a single canvas, which has to have a raycaster.
    static bool IsPointerOverUIObject(Ref<Canvas> canvas, Vec2 screenPosition) {
        return !canvas->Get<Raycaster>()->Raycast(screenPosition).empty();
    }
};

}

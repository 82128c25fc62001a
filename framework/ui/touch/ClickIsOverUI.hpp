#pragma once
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Whether a point of the screen lies on something that catches touches.
struct ClickIsOverUI {
    // Always, where the scene has no event system.
    static bool IsPointerOverUIObject(Vec2 screenPosition) {
        return !EventSystem::Current() || !RaycastAll(screenPosition).empty();
    }
    // Of one canvas, which has a raycaster.
    static bool IsPointerOverUIObject(Ref<Canvas> canvas, Vec2 screenPosition) {
        return !canvas->Get<Raycaster>()->Raycast(screenPosition).empty();
    }
};

}

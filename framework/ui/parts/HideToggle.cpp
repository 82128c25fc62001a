#include "framework/ui/parts/HideToggle.hpp"

namespace GameFramework {

void HideToggle::GraphicVisible(bool visible) {
    for (const Ref<SceneObject>& each : graphics)
        if (each) each->SetActive(visible);
}

void HideToggle::OnEnabled() {
    Toggle::OnEnabled();
    changed.Add(this, &HideToggle::GraphicVisible);
}

void HideToggle::OnDisabled() {
    Toggle::OnDisabled();
    changed.Remove(this, &HideToggle::GraphicVisible);
}

}

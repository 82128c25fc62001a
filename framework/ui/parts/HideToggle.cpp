#include "framework/ui/parts/HideToggle.hpp"

namespace GameFramework {

void HideToggle::GraphicVisible(bool visible) {
    for (const Ref<SceneObject>& each : graphics)
        if (each) each->SetActive(visible);
}

}

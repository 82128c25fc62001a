#include "framework/ui/fit/CameraAdjust.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"

namespace GameFramework {

void CameraAdjust::OnStarted() {
    const auto width = static_cast<float>(TheScreen().Width()), height = static_cast<float>(TheScreen().Height());
    const auto designWidth = static_cast<float>(ManualWidth), designHeight = static_cast<float>(ManualHeight);
    if (height / width <= designHeight / designWidth) return;
    const float scale = std::nearbyint(designWidth / width * height) / designHeight;
    Ref<Camera> camera = Get<Camera>();
    (camera->orthographic ? camera->orthographicSize : camera->fieldOfView) *= scale;
}

}

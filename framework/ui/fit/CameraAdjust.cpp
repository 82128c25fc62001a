#include "framework/ui/fit/CameraAdjust.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"

namespace GameFramework {

void CameraAdjust::OnUpdate() {
    const auto width = static_cast<float>(TheScreen().Width()), height = static_cast<float>(TheScreen().Height());
    const auto designWidth = static_cast<float>(ManualWidth), designHeight = static_cast<float>(ManualHeight);
    const float scale = std::max(std::nearbyint(designWidth / width * height) / designHeight, 1.0f);
    if (scale == scale_) return;
    Ref<Camera> camera = Get<Camera>();
    (camera->orthographic ? camera->orthographicSize : camera->fieldOfView) *= scale / std::exchange(scale_, scale);
}

}

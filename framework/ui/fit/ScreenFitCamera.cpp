#include "framework/ui/fit/ScreenFitCamera.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"

namespace GameFramework {

void ScreenFitCamera::OnStarted() {
    const float aspect = static_cast<float>(TheScreen().Width()) / static_cast<float>(TheScreen().Height());
    Ref<Camera> camera = Get<Camera>();
    camera->orthographicSize = std::max(camera->orthographicSize, designWidth / (aspect * 2));
}

}

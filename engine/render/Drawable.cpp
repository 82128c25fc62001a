#include "engine/render/Drawable.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Rendering.hpp"

namespace engine {

bool Drawable::SeenBy(const Camera* camera) const { return camera && (camera->cullingMask >> Node().Layer() & 1); }

void Drawable::OnEnabled() {
    if (!std::exchange(listed_, true)) detail::AddDrawable(*this);
}

}

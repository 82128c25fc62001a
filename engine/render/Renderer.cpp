#include "engine/render/Renderer.hpp"

namespace engine {

Ref<Material> Renderer::OwnMaterial() {
    if (!ownMaterial_ || material != ownMaterial_) {
        if (!material) throw Error("\"" + Node().Path() + "\" has no material to copy");
        Destroy(ownMaterial_);
        material = ownMaterial_ = material->Copy();
    }
    return ownMaterial_;
}

Properties& Renderer::Own() {
    if (!own_) own_ = std::make_unique<Properties>();
    return *own_;
}

void Renderer::OnDestroyed() { Destroy(ownMaterial_); }

}

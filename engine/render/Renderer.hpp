#pragma once
#include "engine/render/Drawable.hpp"
#include "engine/render/Material.hpp"

namespace engine {

// Draws something of the scene: a model, a sprite, particles, a line. A canvas is no Renderer, but a Drawable too.
class Renderer : public Drawable {
public:
    // Shared with all who use it; none draws with the renderer's default.
    Ref<Material> material;
    // A copy for this renderer alone, made at the first call, gone with the renderer.
    Ref<Material> OwnMaterial();

    // Override the material's values for this renderer, without a copy. Models still share a draw call.
    Properties& Own();
    const Properties* OwnOrNone() const { return own_.get(); }

    void OnDestroyed() override;

private:
    std::unique_ptr<Properties> own_;
    Ref<Material> ownMaterial_;
    BOOST_DESCRIBE_CLASS(Renderer, (Drawable), (material), (), ())
};

}

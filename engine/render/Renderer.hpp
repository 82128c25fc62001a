#pragma once
#include "engine/render/Drawable.hpp"
#include "engine/render/Material.hpp"

namespace engine {

// Draws something in the scene: a model, a sprite, particles, a line. A canvas isn't a Renderer, but it is a Drawable,
// too.
class Renderer : public Drawable {
public:
    // Shared by everything that uses it. Without one, the renderer uses its default.
    Ref<Material> material;
    // A copy for this renderer alone, made on the first call and destroyed with the renderer.
    Ref<Material> OwnMaterial();

    // Values that override the material's for this renderer, without a copy. Models still share a draw call.
    Properties& Own();
    const Properties* OwnOrNone() const { return own_.get(); }

    void OnDestroyed() override;

private:
    std::unique_ptr<Properties> own_;
    Ref<Material> ownMaterial_;
    BOOST_DESCRIBE_CLASS(Renderer, (Drawable), (material), (), ())
};

}

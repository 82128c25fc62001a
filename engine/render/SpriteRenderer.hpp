#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/render/Renderer.hpp"

namespace engine {

// Draws a sprite as a picture in the scene, upright on its node, in the sprite's own size.
class SpriteRenderer : public Renderer {
public:
    Ref<Sprite> sprite;
    Color color;

    void Draw(DrawList& list) override;

private:
    BOOST_DESCRIBE_CLASS(SpriteRenderer, (Renderer), (sprite, color), (), ())
};

}

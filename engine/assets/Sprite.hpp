#pragma once
#include "engine/assets/Texture.hpp"

namespace engine {

// A part of a texture that is shown as one picture.
class Sprite : public Asset {
public:
    static constexpr float DefaultPixelsPerUnit = 100;

    // What stays unstretched at each side when the picture is drawn larger.
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
        bool Any() const { return left > 0 || bottom > 0 || right > 0 || top > 0; }
    };

    // The rectangle counts in pixels from the lower left of the texture, the pivot from 0 to 1 within it.
    Sprite(std::string name, Ref<Texture> texture, Rect rectangle, Vec2 pivot = Vec2(0.5f), Border border = {},
           float pixelsPerUnit = DefaultPixelsPerUnit)
        : Asset(std::move(name)), texture(texture), textureRect(rectangle), pivot(pivot), border(border),
          pixelsPerUnit(pixelsPerUnit) {}

    const Ref<Texture> texture;
    const Rect textureRect;
    const Vec2 pivot;
    const Border border;
    const float pixelsPerUnit;

    Vec2 Size() const { return textureRect.Size(); }
};

// Sprites that were packed together, found by their exact names.
class Atlas : public Asset {
public:
    Atlas(std::string name, std::vector<Ref<Sprite>> sprites) : Asset(std::move(name)), sprites_(std::move(sprites)) {}
    // None when there is no sprite of this name.
    Ref<Sprite> Find(std::string_view name) const {
        for (const Ref<Sprite>& sprite : sprites_)
            if (sprite && sprite->Name() == name) return sprite;
        return nullptr;
    }
    std::span<const Ref<Sprite>> Sprites() const { return sprites_; }

private:
    std::vector<Ref<Sprite>> sprites_;
};

}

#pragma once
#include "engine/assets/Texture.hpp"
#include "engine/base/Event.hpp"

namespace engine {

class Atlas;

// How much stays unstretched on each side when the picture is drawn larger.
struct SpriteBorder {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool Any() const { return left > 0 || bottom > 0 || right > 0 || top > 0; }
};

// A part of a texture that is shown as one picture.
class Sprite : public Asset {
public:
    static constexpr float DefaultPixelsPerUnit = 100;

    using Border = SpriteBorder;

    // The rectangle is in pixels from the lower left of the texture; the pivot goes from 0 to 1 within the rectangle.
    Sprite(std::string name, Ref<Texture> texture, Rect rectangle, Vec2 pivot = Vec2(0.5f), Border border = {},
           float pixelsPerUnit = DefaultPixelsPerUnit)
        : Asset(std::move(name)), texture(texture), textureRect(rectangle), pivot(pivot), border(border),
          pixelsPerUnit(pixelsPerUnit) {}

    // A sprite that takes its picture from the loaded atlas with this name, like those in templates.
    Sprite(std::string name, std::string atlas) : Asset(std::move(name)), atlas_(std::move(atlas)) {}

    // Call this before drawing. False means that there is no picture now: ask again in the next frame. If the atlas
    // isn't loaded, AtlasRequested is raised for it.
    bool Ready();

    // Don't change these.
    Ref<Texture> texture;
    Rect textureRect;
    Vec2 pivot{0.5f};
    Border border;
    float pixelsPerUnit = DefaultPixelsPerUnit;

    Vec2 Size() const { return textureRect.Size(); }
    // The rectangle as fractions of the texture.
    Rect Uv() const {
        float width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
        return {textureRect.x / width, textureRect.y / height, textureRect.width / width, textureRect.height / height};
    }

private:
    std::string atlas_;
};

// A new texture with the sprite's pixels; none while the sprite has no picture.
Ref<Texture> CopyPicture(const Sprite& sprite);

// Sprites that were packed together, found by their exact names.
class Atlas : public Asset {
public:
    Atlas(std::string name, std::vector<Ref<Sprite>> sprites);
    // None if there is no sprite with this name.
    Ref<Sprite> Find(std::string_view name) const {
        for (const Ref<Sprite>& sprite : sprites_)
            if (sprite && sprite->Name() == name) return sprite;
        return nullptr;
    }
    std::span<const Ref<Sprite>> Sprites() const { return sprites_; }

private:
    std::vector<Ref<Sprite>> sprites_;
};

// Raised when something is drawn whose atlas isn't loaded, with the atlas's name and a callback that takes the atlas,
// at once or frames later. Raised once for each atlas, and again if there is no answer for some seconds.
Event<void(const std::string&, Callback<void(Ref<Atlas>)>)>& AtlasRequested();

// A sprite that is to go into an atlas.
struct SpriteData {
    std::string name;
    std::string texture; // the asset that holds its picture, in the same bundle
    Rect rectangle;
    Vec2 pivot{0.5f};
    SpriteBorder border;
    float pixelsPerUnit = Sprite::DefaultPixelsPerUnit;
};

// As an asset of the kind "atlas".
AssetWriter WriteAtlas(std::span<const SpriteData> sprites);
MakeAsset ReadAtlas(const std::string& name, AssetReader& data);

}

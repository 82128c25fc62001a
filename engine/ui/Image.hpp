#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/ui/Graphic.hpp"

namespace engine {

BOOST_DESCRIBE_ENUM(Edge, Left, Right, Top, Bottom)

// Fills its rectangle with a sprite, or with a plain colour if it has none. The sprite's borders keep their size; only
// the middle stretches.
class Image : public Graphic, public TapFilter {
public:
    Ref<Sprite> GetSprite() const { return sprite_; }
    void SetSprite(Ref<Sprite> sprite);
    // Shown instead of the sprite while it is set, for example as the look of a pressed button.
    void SetStandIn(Ref<Sprite> sprite);
    // Makes the rectangle as large as the sprite.
    void SetNativeSize();

    // How much of the image is visible, from 0 to 1, starting at one edge: for bars and cooldowns.
    float FillAmount() const { return fillAmount_; }
    void SetFillAmount(float amount);
    void SetFillFrom(Edge edge);

    // Above 0, the image catches touches only where it is at least this opaque; others pass through to what lies
    // behind.
    void SetTapAlpha(float alpha) { tapAlpha_ = alpha; }
    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

protected:
    void FillMesh(UIMesh& mesh) override;
    Ref<Texture> MainTexture() const override;

private:
    // Where the vertical or horizontal cuts through the picture are, and their texture coordinates.
    struct Cuts {
        float at[4], uv[4];
        int count;
        void Fill(float from, float to);
        float ToUv(float position) const;
    };
    Cuts CutsAlong(Axis axis) const;

    const Ref<Sprite>& Shown() const { return standIn_ ? standIn_ : sprite_; }

    Ref<Sprite> sprite_, standIn_;
    float fillAmount_ = 1;
    Edge fillFrom_ = Edge::Left;
    float tapAlpha_ = 0;

    BOOST_DESCRIBE_CLASS(Image, (Graphic), (), (), (sprite_, fillAmount_, fillFrom_, tapAlpha_))
};

}

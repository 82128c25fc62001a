#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/ui/Graphic.hpp"

namespace engine {

BOOST_DESCRIBE_ENUM(Edge, Left, Right, Top, Bottom)

// Shows a sprite over its rectangle, or a plain colour without one. The borders of the sprite keep their size and only the
// middle stretches.
class Image : public Graphic, public TapFilter {
public:
    Ref<Sprite> GetSprite() const { return sprite_; }
    void SetSprite(Ref<Sprite> sprite);
    // Shown in place of the sprite for as long as it is set: the look of a pressed button.
    void SetStandIn(Ref<Sprite> sprite);
    // The rectangle takes the size of the sprite.
    void SetNativeSize();

    // How much of it is seen, 0 to 1, from one edge on: for bars and cooldowns.
    float FillAmount() const { return fillAmount_; }
    void SetFillAmount(float amount);
    void SetFillFrom(Edge edge);

    // Above 0, touches count only where the picture is at least this opaque; the others reach what lies behind.
    void SetTapAlpha(float alpha) { tapAlpha_ = alpha; }
    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

protected:
    void FillMesh(UIMesh& mesh) override;
    Ref<Texture> MainTexture() const override;

private:
    // Where the vertical or horizontal cuts through the picture lie, and which parts of the texture they show.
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

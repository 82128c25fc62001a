#pragma once
#include "engine/ui/MeshModifier.hpp"
#include "framework/ui/effects/ColorRamp.hpp"

namespace GameFramework {

// Gives the text on the same node an outline and, optionally, a shadow with its own outline, gradients over its whole
// height, and the shape of an arch. Widths and distances are in layout units. The text gets its own copy of the
// material "Materials/TextOutLine01Shadow", which draws the outlines.
class MyOutline : public MeshModifier {
public:
    // Call Refresh after changing these three.
    bool UseCurve = false;
    int radius = 100;
    float spaceCoff = 1; // how far apart letters are along the arc; 1 is normal

    bool BUseTextGradient() const { return bUseTextGradient_; }
    void SetBUseTextGradient(bool use) { Set(bUseTextGradient_, use); }
    // From top to bottom.
    const ColorRamp& TextGradient() const { return textGradient_; }
    void SetTextGradient(ColorRamp gradient) { Set(textGradient_, std::move(gradient)); }
    Color OutlineColor() const { return outlineColor_; }
    void SetOutlineColor(Color color) { Set(outlineColor_, color); }
    float OutlineWidth() const { return outlineWidth_; }
    void SetOutlineWidth(float width) { Set(outlineWidth_, width); }
    bool BUseShadow() const { return bUseShadow_; }
    void SetBUseShadow(bool use) { Set(bUseShadow_, use); }
    // Whether the shadow stays when the text fades.
    bool BShadowAlphaStand() const { return bShadowAlphaStand_; }
    void SetBShadowAlphaStand(bool stand) { Set(bShadowAlphaStand_, stand); }
    // If off, the shadow has the gradient's first colour. If the gradient is empty, there is no shadow.
    bool BUseShadowGradient() const { return bUseShadowGradient_; }
    void SetBUseShadowGradient(bool use) { Set(bUseShadowGradient_, use); }
    const ColorRamp& ShadowGradient() const { return shadowGradient_; }
    void SetShadowGradient(ColorRamp gradient) { Set(shadowGradient_, std::move(gradient)); }
    Color ShadowOutlineColor() const { return shadowOutlineColor_; }
    void SetShadowOutlineColor(Color color) { Set(shadowOutlineColor_, color); }
    Vec2 ShadowOutlineOffset() const { return shadowOutlineOffset_; }
    void SetShadowOutlineOffset(Vec2 offset) { Set(shadowOutlineOffset_, offset); }
    float ShadowOutlineWidth() const { return shadowOutlineWidth_; }
    void SetShadowOutlineWidth(float width) { Set(shadowOutlineWidth_, width); }
    void Refresh();

    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void ModifyMesh(UIMesh& mesh) override;

private:
    template<class T>
    void Set(T& stored, T value) {
        stored = std::move(value);
        if (GetGraphic()) Refresh();
    }
    bool CheckGraphic() const;
    void AskForChannels();
    void Bend(std::span<UIVertex> text) const;
    void ColorShadow(std::span<UIVertex> shadow) const;

    bool bUseTextGradient_ = false;
    ColorRamp textGradient_;
    Color outlineColor_;
    float outlineWidth_ = 0;
    bool bUseShadow_ = false, bShadowAlphaStand_ = false, bUseShadowGradient_ = false;
    ColorRamp shadowGradient_;
    Color shadowOutlineColor_;
    Vec2 shadowOutlineOffset_;
    float shadowOutlineWidth_ = 0;

    Ref<Material> ownMaterial_;
    bool channelsReady_ = false;

    BOOST_DESCRIBE_CLASS(MyOutline, (MeshModifier), (UseCurve, radius, spaceCoff), (),
                         (bUseTextGradient_, textGradient_, outlineColor_, outlineWidth_, bUseShadow_,
                          bShadowAlphaStand_, bUseShadowGradient_, shadowGradient_, shadowOutlineColor_,
                          shadowOutlineOffset_, shadowOutlineWidth_))
};

}

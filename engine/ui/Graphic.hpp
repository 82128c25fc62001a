#pragma once
#include "engine/base/Event.hpp"
#include "engine/render/Material.hpp"
#include "engine/ui/Mask.hpp"
#include "engine/ui/UIMesh.hpp"

namespace engine {

// A UI node that draws something, such as a picture or a text. It marks what has changed, and its canvas redraws it
// later in the frame:
//
//     class Disc : public Graphic {
//     public:
//         void SetSteps(int steps) {
//             if (Change(steps_, steps)) MarkVertices();
//         }
//     protected:
//         void FillMesh(UIMesh& mesh) override;
//     };
//
// Setting a value that it already has marks nothing.
class Graphic : public UIComponent {
public:
    engine::Color GetColor() const { return color_; }
    void SetColor(engine::Color color);
    void SetAlpha(float alpha) { SetColor({color_.r, color_.g, color_.b, alpha}); }

    // None: the UI's default material.
    Ref<Material> GetMaterial() const { return material_; }
    void SetMaterial(Ref<Material> material);

    // Whether the graphic catches touches. It does so on its whole rectangle, even where nothing is drawn.
    bool CatchesTaps() const { return catchesTaps_; }
    void SetCatchesTaps(bool catches) { catchesTaps_ = catches; }
    // Whether the masks above clip it.
    bool Maskable() const { return maskable_; }
    void SetMaskable(bool maskable);

    // What the canvas has to redo in this frame. MarkVertices also raises verticesMarked.
    void MarkVertices();
    void MarkMaterial() { materialMarked_ = true; }
    void MarkLayout();
    void MarkAll();
    // A handler may change the graphic, which marks it again.
    Event<void()> verticesMarked;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnRectChanged() override;

protected:
    // Gets an empty mesh; the node's mesh modifiers run afterwards. By default, fills the rectangle with the graphic's
    // colour.
    virtual void FillMesh(UIMesh& mesh);
    // The texture that the mesh's uv0 refers to; none is plain white.
    virtual Ref<Texture> MainTexture() const { return nullptr; }
    // Returns the material to draw with. `base` is the graphic's own material, or none. By default, adapts it to the
    // masks.
    virtual Ref<Material> MaterialStep(Ref<Material> base);

    // How many masks clip it; 0 if it isn't maskable.
    int StencilDepth() const { return maskable_ ? stencilDepth_ : 0; }
    // Takes a variant of the material and releases the previous one.
    Ref<Material> WithStencil(Ref<Material> base, const Stencil& stencil);
    // For a FillMesh that can't do its work yet: it is called again in the next frame.
    void FillAgain() { fillAgain_ = true; }

    template<class T>
    static bool Change(T& stored, const T& value) {
        if (stored == value) return false;
        stored = value;
        return true;
    }

private:
    friend class CanvasContent;
    void SetStencilDepth(int depth, Mask* mask);
    void Rebuild();
    void RebuildMesh();
    void RebuildMaterial();

    engine::Color color_;
    Ref<Material> material_;
    bool catchesTaps_ = true, maskable_ = true;

    bool verticesMarked_ = true, materialMarked_ = true, fillAgain_ = false;
    int stencilDepth_ = 0;
    Ref<Mask> mask_; // on the same node

    UIMesh mesh_;
    Rect meshBounds_;
    bool visible_ = false;
    Ref<Material> drawnMaterial_, unmaskMaterial_, stencilMaterial_;

    BOOST_DESCRIBE_CLASS(Graphic, (UIComponent), (), (), (color_, material_, catchesTaps_, maskable_))
};

}

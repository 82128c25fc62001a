#pragma once
#include "engine/base/Event.hpp"
#include "engine/render/Material.hpp"
#include "engine/ui/Mask.hpp"
#include "engine/ui/UIMesh.hpp"

namespace engine {

// A UI node that draws something: a picture, a text. It says what has changed and its canvas draws it again later in
// the frame:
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
// Setting a value that it has already marks nothing.
class Graphic : public UIComponent {
public:
    engine::Color GetColor() const { return color_; }
    void SetColor(engine::Color color);
    void SetAlpha(float alpha) { SetColor({color_.r, color_.g, color_.b, alpha}); }

    // None: the default of the UI.
    Ref<Material> GetMaterial() const { return material_; }
    void SetMaterial(Ref<Material> material);

    // Whether touches end here. They do on its whole rectangle, also where nothing is drawn.
    bool CatchesTaps() const { return catchesTaps_; }
    void SetCatchesTaps(bool catches) { catchesTaps_ = catches; }
    // Whether the masks above cut it.
    bool Maskable() const { return maskable_; }
    void SetMaskable(bool maskable);

    // What the canvas has to do again in this frame. Vertices also raises the event.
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
    // The mesh comes empty; mesh modifiers of the node follow. Without override: the rectangle in the graphic's colour.
    virtual void FillMesh(UIMesh& mesh);
    // What the mesh's uv0 refers to; none is plain white.
    virtual Ref<Texture> MainTexture() const { return nullptr; }
    // The material to draw with, from the graphic's own (or none). Here: a variant that respects the masks.
    virtual Ref<Material> MaterialStep(Ref<Material> base);

    // How many masks cut it; 0 when it is not maskable.
    int StencilDepth() const { return maskable_ ? stencilDepth_ : 0; }
    // Takes the variant and gives back the one taken before.
    Ref<Material> WithStencil(Ref<Material> base, const Stencil& stencil);
    // FillMesh could not do its work yet: it is called again in the next frame.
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

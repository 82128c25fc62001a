#include "engine/ui/Graphic.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/MeshModifier.hpp"
#include "engine/ui/StencilMaterials.hpp"

namespace engine {

void Graphic::SetColor(engine::Color color) {
    if (Change(color_, color)) MarkVertices();
}
void Graphic::SetMaterial(Ref<Material> material) {
    if (Change(material_, material)) MarkMaterial();
}
void Graphic::SetMaskable(bool maskable) {
    if (Change(maskable_, maskable)) MarkMaterial();
}

void Graphic::MarkVertices() {
    verticesMarked_ = true;
    verticesMarked();
}
void Graphic::MarkLayout() { engine::MarkLayout(Node()); }
void Graphic::MarkAll() {
    MarkLayout();
    MarkMaterial();
    MarkVertices();
}

void Graphic::OnEnabled() { MarkAll(); }
void Graphic::OnDisabled() { MarkLayout(); }
void Graphic::OnDestroyed() {
    ReleaseStencilMaterial(stencilMaterial_);
    ReleaseStencilMaterial(unmaskMaterial_);
}
void Graphic::OnRectChanged() { MarkVertices(); }

void Graphic::FillMesh(UIMesh& mesh) { mesh.AddQuad(Area().Rectangle(), ToPixel(color_)); }

void Graphic::Rebuild() {
    if (std::exchange(verticesMarked_, false)) RebuildMesh();
    if (std::exchange(materialMarked_, false)) RebuildMaterial();
    verticesMarked_ |= std::exchange(fillAgain_, false);
}

void Graphic::RebuildMesh() {
    mesh_.Clear();
    FillMesh(mesh_);
    for (Component* component : Node().Components())
        if (auto* modifier = dynamic_cast<MeshModifier*>(component)) modifier->ModifyMesh(mesh_);

    Vec2 min(1e30f), max(-1e30f);
    int alpha = 0;
    for (const UIVertex& vertex : mesh_.Vertices()) {
        min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
        max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
        alpha |= vertex.color.a;
    }
    visible_ = alpha != 0 && !mesh_.Triangles().empty();
    meshBounds_ = mesh_.Count() == 0 ? Rect() : Rect{min.x, min.y, max.x - min.x, max.y - min.y};
}

// ---- Masks: each mask above has one stencil bit, and what it clips is drawn only where all these bits are set.

void Graphic::SetStencilDepth(int depth, Mask* mask) {
    if (stencilDepth_ == depth && mask_.Get() == mask) return;
    stencilDepth_ = depth;
    mask_ = mask;
    MarkMaterial();
}

Ref<Material> Graphic::WithStencil(Ref<Material> base, const Stencil& stencil) {
    Ref<Material> variant = TakeStencilMaterial(base, stencil);
    ReleaseStencilMaterial(std::exchange(stencilMaterial_, variant));
    return variant;
}

Ref<Material> Graphic::MaterialStep(Ref<Material> base) {
    int depth = StencilDepth();
    if (depth == 0 || mask_) return base;
    int all = (1 << depth) - 1;
    return WithStencil(base, {all, StencilOperation::Keep, Comparison::Equal, all, 0});
}

void Graphic::RebuildMaterial() {
    drawnMaterial_ = MaterialStep(material_);
    Ref<Material> oldUnmask = std::exchange(unmaskMaterial_, nullptr);
    if (mask_) {
        int outer = (1 << StencilDepth()) - 1, own = outer + 1;
        Comparison within = outer == 0 ? Comparison::Always : Comparison::Equal;
        Ref<Material> marks = TakeStencilMaterial(
            drawnMaterial_, {own | outer, StencilOperation::Replace, within, outer, own}, mask_->showGraphic);
        ReleaseStencilMaterial(std::exchange(stencilMaterial_, marks));
        drawnMaterial_ = marks;
        unmaskMaterial_ = TakeStencilMaterial(material_, {outer, StencilOperation::Replace, within, outer, own}, false);
    }
    ReleaseStencilMaterial(oldUnmask);
}

}

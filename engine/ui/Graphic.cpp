#include "engine/ui/Graphic.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {

Ref<Canvas> UIComponent::GetCanvas() const { return Node().GetUpwards<Canvas>(); }

void Graphic::SetColor(engine::Color color) {
    if (Change(color_, color)) MarkVertices();
}

void Graphic::MarkVertices() {
    verticesMarked_ = true;
    verticesMarked();
}
void Graphic::MarkMaterial() { materialMarked_ = true; }
void Graphic::MarkLayout() {}
void Graphic::MarkAll() {
    MarkLayout();
    MarkMaterial();
    MarkVertices();
}

void Graphic::OnEnabled() { MarkAll(); }
void Graphic::OnDisabled() { MarkLayout(); }
void Graphic::OnRectChanged() { MarkVertices(); }

void Graphic::FillMesh(UIMesh& mesh) { mesh.AddQuad(Area().Rectangle(), ToPixel(color_)); }

}

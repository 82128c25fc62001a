#include "framework/ui/effects/MyOutline.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Log.hpp"
#include "engine/ui/Canvas.hpp"
#include "framework/ui/effects/EnlargeTriangles.hpp"
#include <algorithm>
#include <numbers>

namespace GameFramework {
namespace {

std::uint8_t Times(int a, int b) { return static_cast<std::uint8_t>(a * b / 255); }

void ColorByHeight(std::span<UIVertex> vertices, const ColorRamp& gradient) {
    if (vertices.empty() || gradient.empty()) return;
    auto [lowest, highest] = std::ranges::minmax(vertices, {}, [](const UIVertex& v) { return v.position.y; });
    const float top = highest.position.y, height = top - lowest.position.y;
    if (height <= 0) return;
    for (UIVertex& vertex : vertices) {
        Pixel color = ToPixel(ColorAt(gradient, (top - vertex.position.y) / height));
        color.a = Times(color.a, vertex.color.a);
        vertex.color = color;
    }
}

}

void MyOutline::OnCreated() {
    Ref<Graphic> graphic = GetGraphic();
    Ref<Material> shared = LoadResource<Material>("Materials/TextOutLine01Shadow");
    if (graphic && shared) {
        ownMaterial_ = shared->Copy();
        graphic->SetMaterial(ownMaterial_);
    }
    if (!CheckGraphic()) return;
    AskForChannels();
    Refresh();
}

// The canvas may arrive later than the text.
void MyOutline::OnUpdate() {
    if (!channelsReady_) AskForChannels();
}

void MyOutline::OnDestroyed() {
    if (Ref<Graphic> graphic = GetGraphic()) graphic->SetMaterial(nullptr);
    Destroy(ownMaterial_);
}

bool MyOutline::CheckGraphic() const {
    Ref<Graphic> graphic = GetGraphic();
    if (graphic && graphic->GetMaterial()) return true;
    LogError(graphic ? "No Material !" : "No Graphic Component !");
    return false;
}

void MyOutline::AskForChannels() {
    Ref<Canvas> canvas = GetGraphic() ? GetCanvas() : nullptr;
    if (!canvas) return;
    canvas->extraChannels |= 1 | 2 | 4;
    channelsReady_ = true;
}

void MyOutline::Refresh() {
    if (Ref<Material> material = GetGraphic()->GetMaterial()) {
        material->SetColor("_OutlineColor", outlineColor_);
        material->SetFloat("_OutlineWidth", outlineWidth_);
        material->SetVector("_OutlineOffset", {shadowOutlineOffset_.x, shadowOutlineOffset_.y, 0, 0});
        material->SetColor("_ShadowOutlineColor", shadowOutlineColor_);
        material->SetFloat("_ShadowOutlineWidth", shadowOutlineWidth_);
    }
    MarkVertices();
}

void MyOutline::ModifyMesh(UIMesh& mesh) {
    if (!Active()) return;
    static std::vector<UIVertex> stream; // the shadow, then the text; meshes are rebuilt one at a time
    stream.clear();
    if (bUseShadow_ && !shadowGradient_.empty()) {
        mesh.AddStreamTo(stream);
        EnlargeTriangles(stream, shadowOutlineWidth_);
        Bend(stream);
        ColorShadow(stream);
        if (bUseShadowGradient_) ColorByHeight(stream, shadowGradient_);
    }
    const std::size_t shadowSize = stream.size();
    mesh.AddStreamTo(stream);
    std::span<UIVertex> text = std::span(stream).subspan(shadowSize);
    EnlargeTriangles(text, outlineWidth_);
    Bend(text);
    if (bUseTextGradient_) ColorByHeight(text, textGradient_);
    mesh.SetStream(stream);
}

void MyOutline::ColorShadow(std::span<UIVertex> shadow) const {
    const Pixel color = ToPixel(shadowGradient_.front());
    for (UIVertex& vertex : shadow) {
        vertex.position += shadowOutlineOffset_;
        vertex.color = {color.r, color.g, color.b, bShadowAlphaStand_ ? color.a : Times(vertex.color.a, color.a)};
        vertex.uv3.x = -1; // marks the shadow for the shader
    }
}

// Puts each letter, which is two triangles, on a circle below the text, and tilts it accordingly.
void MyOutline::Bend(std::span<UIVertex> text) const {
    if (!UseCurve || radius == 0) return;
    constexpr std::size_t Letter = 6;
    const auto r = static_cast<float>(radius);
    for (std::size_t start = 0; start + Letter <= text.size(); start += Letter) {
        std::span<UIVertex> letter = text.subspan(start, Letter);
        const Vec3 center = (letter[0].position + letter[2].position) / 2;
        const float lean = -spaceCoff * center.x / r; // radians from upright
        const float cosine = std::cos(lean), sine = std::sin(lean);
        const Vec3 place(-sine * r, cosine * r - r + center.y);
        for (UIVertex& vertex : letter) {
            const Vec3 from = vertex.position - center;
            vertex.position = place + Vec3(from.x * cosine - from.y * sine, from.x * sine + from.y * cosine, from.z);
        }
    }
}

}

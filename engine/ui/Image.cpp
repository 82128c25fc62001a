#include "engine/ui/Image.hpp"
#include "engine/ui/RectQueries.hpp"

namespace engine {

void Image::SetSprite(Ref<Sprite> sprite) {
    // A destroyed sprite compares equal to none, but isn't drawn as a plain colour.
    if (sprite_ == sprite && sprite_.WasSet() == sprite.WasSet()) return;
    sprite_ = sprite;
    MarkVertices();
}
void Image::SetStandIn(Ref<Sprite> sprite) {
    if (Change(standIn_, sprite)) MarkVertices();
}
void Image::SetFillAmount(float amount) {
    if (Change(fillAmount_, Clamp01(amount))) MarkVertices();
}
void Image::SetFillFrom(Edge edge) {
    if (Change(fillFrom_, edge)) MarkVertices();
}

void Image::SetNativeSize() {
    if (sprite_ && sprite_->Ready())
        Area().SetSize(sprite_->Size() * (Sprite::DefaultPixelsPerUnit / sprite_->pixelsPerUnit));
}

Ref<Texture> Image::MainTexture() const { return Shown() ? Shown()->texture : nullptr; }

// ---- The mesh: a grid of cuts, of which the outer ones enclose the borders.

Image::Cuts Image::CutsAlong(Axis axis) const {
    bool horizontal = axis == Axis::Horizontal;
    Rect area = Area().Rectangle();
    float start = horizontal ? area.x : area.y, length = horizontal ? area.width : area.height;
    const Sprite* sprite = Shown().Get();
    if (!sprite || !sprite->texture) return {{start, start + length}, {0, 1}, 2};

    const Texture& texture = *sprite->texture;
    float texels = static_cast<float>(horizontal ? texture.Width() : texture.Height());
    float from = (horizontal ? sprite->textureRect.x : sprite->textureRect.y) / texels;
    float to = from + (horizontal ? sprite->textureRect.width : sprite->textureRect.height) / texels;
    if (!sprite->border.Any()) return {{start, start + length}, {from, to}, 2};

    float first = horizontal ? sprite->border.left : sprite->border.bottom;
    float last = horizontal ? sprite->border.right : sprite->border.top;
    float scale = Sprite::DefaultPixelsPerUnit / sprite->pixelsPerUnit;
    float texelsBetween = (to - from) * texels - first - last, between = length - (first + last) * scale;
    if (between < 0) {
        // Borders shrink if they don't have enough room.
        scale = length / (first + last);
    } else if (between < texelsBetween * scale) {
        // A squeezed middle would blur, so the borders extend over it at their own density.
        first += between / scale / 2;
        last += between / scale / 2;
    }
    return {{start, start + first * scale, start + length - last * scale, start + length},
            {from, from + first / texels, to - last / texels, to},
            4};
}

float Image::Cuts::ToUv(float position) const {
    int i = 1;
    while (i < count - 1 && position > at[i]) ++i;
    float length = at[i] - at[i - 1];
    return length > 0 ? Lerp(uv[i - 1], uv[i], (position - at[i - 1]) / length) : uv[i];
}

// Keeps the part between two positions, given as fractions of the whole.
void Image::Cuts::Fill(float from, float to) {
    float start = at[0], length = at[count - 1] - start;
    Cuts whole = *this;
    for (int i = 0; i < count; ++i) {
        at[i] = std::clamp(at[i], start + length * from, start + length * to);
        uv[i] = whole.ToUv(at[i]);
    }
}

void Image::FillMesh(UIMesh& mesh) {
    if (Shown().WasSet() && !Shown()) return;
    if (Shown() && !Shown()->Ready()) return FillAgain();
    if (fillAmount_ <= 0) return;
    Cuts x = CutsAlong(Axis::Horizontal), y = CutsAlong(Axis::Vertical);
    if (fillAmount_ < 1) {
        Cuts& cut = fillFrom_ == Edge::Left || fillFrom_ == Edge::Right ? x : y;
        bool fromStart = fillFrom_ == Edge::Left || fillFrom_ == Edge::Bottom;
        cut.Fill(fromStart ? 0 : 1 - fillAmount_, fromStart ? fillAmount_ : 1);
    }
    if (x.count == 2 && y.count == 2)
        return mesh.AddQuad({x.at[0], y.at[0], x.at[1] - x.at[0], y.at[1] - y.at[0]}, ToPixel(GetColor()),
                            {x.uv[0], y.uv[0], x.uv[1] - x.uv[0], y.uv[1] - y.uv[0]});

    UIVertex vertex;
    vertex.color = ToPixel(GetColor());
    for (int row = y.count; row-- > 0;)
        for (int column = 0; column < x.count; ++column) {
            vertex.position = {x.at[column], y.at[row]};
            vertex.uv0 = {x.uv[column], y.uv[row]};
            mesh.Add(vertex);
        }
    auto across = static_cast<std::uint32_t>(x.count), down = static_cast<std::uint32_t>(y.count);
    for (std::uint32_t row = 0; row + 1 < down; ++row)
        for (std::uint32_t column = 0; column + 1 < across; ++column) {
            std::uint32_t topLeft = row * across + column, lowLeft = topLeft + across;
            if (mesh[topLeft].position.x >= mesh[topLeft + 1].position.x ||
                mesh[topLeft].position.y <= mesh[lowLeft].position.y)
                continue;
            mesh.AddTriangle(topLeft, topLeft + 1, lowLeft + 1);
            mesh.AddTriangle(lowLeft + 1, lowLeft, topLeft);
        }
}

bool Image::TakesTap(Vec2 screenPoint, Ref<Camera> camera) const {
    if (tapAlpha_ <= 0 || !Shown() || !Shown()->texture) return true;
    std::optional<Vec2> at = ScreenToLocal(Node(), screenPoint, camera);
    if (!at) return false;
    const Texture& texture = *Shown()->texture;
    int x = static_cast<int>(CutsAlong(Axis::Horizontal).ToUv(at->x) * static_cast<float>(texture.Width()));
    int y = static_cast<int>(CutsAlong(Axis::Vertical).ToUv(at->y) * static_cast<float>(texture.Height()));
    return static_cast<float>(texture.ReadBlock(x, y, 1, 1)[0].a) >= tapAlpha_ * 255;
}

}

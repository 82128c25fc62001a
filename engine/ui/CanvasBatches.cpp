#include "engine/ui/CanvasBatches.hpp"
#include "engine/ui/Rectangles.hpp"

namespace engine {
namespace {

struct PieceGroup {
    std::vector<const CanvasPiece*> pieces;
    Rect bounds;

    bool Takes(const CanvasPiece& piece) const {
        const CanvasPiece& first = *pieces.front();
        return !first.fence && !piece.fence && first.material == piece.material && first.texture == piece.texture &&
               first.clip == piece.clip;
    }
    bool Covers(const CanvasPiece& piece) const {
        return Overlap(bounds, piece.bounds) && std::any_of(pieces.begin(), pieces.end(), [&](const CanvasPiece* each) {
                   return Overlap(each->bounds, piece.bounds);
               });
    }
    void Add(const CanvasPiece& piece) {
        Vec2 min = bounds.Min(), max = bounds.Max(), otherMin = piece.bounds.Min(), otherMax = piece.bounds.Max();
        if (pieces.empty()) min = otherMin, max = otherMax;
        min = {std::min(min.x, otherMin.x), std::min(min.y, otherMin.y)};
        max = {std::max(max.x, otherMax.x), std::max(max.y, otherMax.y)};
        bounds = {min.x, min.y, max.x - min.x, max.y - min.y};
        pieces.push_back(&piece);
    }
};

void Write(const CanvasPiece& piece, Geometry& geometry) {
    auto first = static_cast<std::uint32_t>(geometry.vertices.size());
    const Mat4& m = piece.toCanvas;
    float alpha = Clamp01(piece.alpha);
    for (const UIVertex& from : piece.mesh->Vertices()) {
        Vec3 p = from.position;
        Vertex& to = geometry.vertices.emplace_back();
        to.position = {m[0].x * p.x + m[1].x * p.y + m[2].x * p.z + m[3].x,
                       m[0].y * p.x + m[1].y * p.y + m[2].y * p.z + m[3].y,
                       m[0].z * p.x + m[1].z * p.y + m[2].z * p.z + m[3].z};
        to.color = from.color;
        if (alpha < 1) to.color.a = static_cast<std::uint8_t>(static_cast<float>(from.color.a) * alpha + 0.5f);
        to.uv0 = from.uv0;
        to.uv1 = from.uv1;
        to.uv2 = from.uv2;
        to.uv3 = from.uv3;
    }
    for (std::uint32_t index : piece.mesh->Triangles()) geometry.indices.push_back(first + index);
}

}

Rect BoundsOf(const Rect& rectangle, const Mat4& m) {
    Vec2 center = rectangle.Center(), half = rectangle.Size() * 0.5f;
    Vec2 at{m[0].x * center.x + m[1].x * center.y + m[3].x, m[0].y * center.x + m[1].y * center.y + m[3].y};
    Vec2 reach{std::abs(m[0].x) * half.x + std::abs(m[1].x) * half.y,
               std::abs(m[0].y) * half.x + std::abs(m[1].y) * half.y};
    return {at.x - reach.x, at.y - reach.y, reach.x * 2, reach.y * 2};
}

std::vector<Batch> MakeBatches(std::span<const CanvasPiece> pieces, Ref<Geometry> geometry) {
    static std::vector<PieceGroup> groups; // reused, to keep their memory
    std::size_t used = 0;
    for (const CanvasPiece& piece : pieces) {
        PieceGroup* target = nullptr;
        for (std::size_t i = used; i-- > 0 && !target;) {
            if (groups[i].Takes(piece))
                target = &groups[i];
            else if (piece.fence || groups[i].pieces.front()->fence || groups[i].Covers(piece))
                break;
        }
        if (!target) {
            if (used == groups.size()) groups.emplace_back();
            target = &groups[used++];
            target->pieces.clear();
        }
        target->Add(piece);
    }

    geometry->vertices.clear();
    geometry->indices.clear();
    std::vector<Batch> batches;
    for (const PieceGroup& group : std::span(groups).first(used)) {
        const CanvasPiece& look = *group.pieces.front();
        auto first = static_cast<std::uint32_t>(geometry->indices.size());
        for (const CanvasPiece* piece : group.pieces) Write(*piece, *geometry);
        auto count = static_cast<std::uint32_t>(geometry->indices.size()) - first;
        batches.push_back({geometry, first, count, look.material, look.texture, look.clip});
    }
    geometry->Upload();
    return batches;
}

}

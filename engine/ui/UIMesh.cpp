#include "engine/ui/UIMesh.hpp"

namespace engine {

void UIMesh::AddQuad(const UIVertex& topLeft, const UIVertex& topRight, const UIVertex& bottomRight,
                     const UIVertex& bottomLeft) {
    auto first = static_cast<std::uint32_t>(vertices_.size());
    vertices_.insert(vertices_.end(), {topLeft, topRight, bottomRight, bottomLeft});
    triangles_.insert(triangles_.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void UIMesh::AddQuad(const Rect& rectangle, Pixel color, const Rect& uv) {
    Vec2 min = rectangle.Min(), max = rectangle.Max(), uvMin = uv.Min(), uvMax = uv.Max();
    auto corner = [&](float x, float y, float u, float v) {
        UIVertex vertex;
        vertex.position = {x, y};
        vertex.color = color;
        vertex.uv0 = {u, v};
        return vertex;
    };
    AddQuad(corner(min.x, max.y, uvMin.x, uvMax.y), corner(max.x, max.y, uvMax.x, uvMax.y),
            corner(max.x, min.y, uvMax.x, uvMin.y), corner(min.x, min.y, uvMin.x, uvMin.y));
}

void UIMesh::Add(const UIMesh& other) {
    auto first = static_cast<std::uint32_t>(vertices_.size());
    vertices_.insert(vertices_.end(), other.vertices_.begin(), other.vertices_.end());
    for (std::uint32_t index : other.triangles_) triangles_.push_back(first + index);
}

void UIMesh::Clear() {
    vertices_.clear();
    triangles_.clear();
}

std::vector<UIVertex> UIMesh::Stream() const {
    std::vector<UIVertex> stream;
    AddStreamTo(stream);
    return stream;
}

void UIMesh::AddStreamTo(std::vector<UIVertex>& stream) const {
    stream.reserve(stream.size() + triangles_.size());
    for (std::uint32_t index : triangles_) stream.push_back(vertices_[index]);
}

void UIMesh::SetStream(std::span<const UIVertex> stream) {
    vertices_.assign(stream.begin(), stream.end());
    triangles_.resize(stream.size() / 3 * 3);
    for (std::uint32_t i = 0; i < triangles_.size(); ++i) triangles_[i] = i;
}

}

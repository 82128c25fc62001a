#pragma once
#include "engine/base/Math.hpp"
#include <span>
#include <vector>

namespace engine {

// A corner of a UI mesh. Positions are in the space of the graphic's node, whose origin is its pivot.
struct UIVertex {
    Vec3 position;
    Vec3 normal;
    glm::vec4 tangent{0};
    Pixel color{255, 255, 255, 255};
    Vec2 uv0, uv1, uv2, uv3;
};

// What a graphic draws: vertices and the triangles between them. Mesh modifiers rewrite it before it is drawn.
//
// A picture or glyph is a quad of four vertices: top left, top right, bottom right, bottom left, as the triangles
// (0, 1, 2) and (2, 3, 0).
class UIMesh {
public:
    std::size_t Count() const { return vertices_.size(); }
    UIVertex& operator[](std::size_t index) { return vertices_[index]; }
    const UIVertex& operator[](std::size_t index) const { return vertices_[index]; }
    std::span<UIVertex> Vertices() { return vertices_; }
    std::span<const UIVertex> Vertices() const { return vertices_; }
    // Three vertex numbers for each triangle.
    std::span<const std::uint32_t> Triangles() const { return triangles_; }

    void Add(const UIVertex& vertex) { vertices_.push_back(vertex); }
    void Add(const UIMesh& other);
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
        triangles_.insert(triangles_.end(), {a, b, c});
    }
    void AddQuad(const UIVertex& topLeft, const UIVertex& topRight, const UIVertex& bottomRight,
                 const UIVertex& bottomLeft);
    // An upright rectangle of one colour that shows this part of the texture.
    void AddQuad(const Rect& rectangle, Pixel color, const Rect& uv = {0, 0, 1, 1});
    void Clear();

    // Converts to and from a plain list of triangles, with three vertices for each.
    std::vector<UIVertex> Stream() const;
    void AddStreamTo(std::vector<UIVertex>& stream) const;
    void SetStream(std::span<const UIVertex> stream);

private:
    std::vector<UIVertex> vertices_;
    std::vector<std::uint32_t> triangles_;
};

}

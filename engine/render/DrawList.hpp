#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Material.hpp"
#include "engine/render/SortingLayer.hpp"
#include <optional>

namespace engine {

// A corner of flat pictures: UI, sprites, particles, lines.
struct Vertex {
    Vec3 position;
    Pixel color{255, 255, 255, 255};
    Vec2 uv0, uv1, uv2, uv3;
};

// Vertices and triangles that stay from frame to frame, such as those of a canvas. After a change call Upload.
class Geometry : public Object {
public:
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;

    void Upload() { ++version_; }
    std::uint32_t Version() const { return version_; }

private:
    std::uint32_t version_ = 1;
};

// Some triangles of a geometry that share a material.
struct Batch {
    Ref<Geometry> geometry;
    std::uint32_t firstIndex = 0, indexCount = 0;
    // None: the default of the UI.
    Ref<Material> material;
    // The picture that the vertices' uv0 counts in; none is white.
    Ref<Texture> texture;
    // In the space of the geometry; nothing is drawn outside it.
    std::optional<Rect> clip;
};

// Which step of which clip a model shows.
struct Animation {
    int clip = -1;
    float seconds = 0;
};

// What one camera draws in a frame. Drawables write into it, in any order; the device gets it sorted: by sorting layer
// and order, then solid models before what is blended, then by the queue of the shader, then from back to front. Models of one
// mesh, and neighbours that share material and texture, become one draw call.
class DrawList {
public:
    // Batches of one drawable are drawn in the order of adding.
    void Add(const Batch& batch, const Mat4& world);
    // The same for vertices of this frame only, in world space.
    void Add(Ref<Material> material, Ref<Texture> texture, std::span<const Vertex> vertices,
             std::span<const std::uint32_t> indices);
    void Add(const Mesh& mesh, Ref<Material> material, const Mat4& world, Animation animation = {},
             const Properties* own = nullptr);

    // None while the screen itself is drawn, in pixels from the lower left corner.
    const Camera* View() const { return camera_; }

private:
    const Camera* camera_ = nullptr;
};

}

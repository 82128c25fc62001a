#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/render/Drawable.hpp"
#include "engine/render/Material.hpp"
#include <optional>

namespace engine {

// A vertex of a flat picture: UI, sprites, particles, lines.
struct Vertex {
    Vec3 position;
    Pixel color{255, 255, 255, 255};
    Vec2 uv0, uv1, uv2, uv3;
};

// Vertices and triangles that last from frame to frame, such as those of a canvas. Call Upload after a change.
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
    // None: the shader "UI".
    Ref<Material> material;
    // The texture that the vertices' uv0 refers to; none is white.
    Ref<Texture> texture;
    // In the space of the geometry; nothing is drawn outside it.
    std::optional<Rect> clip;
    // For a canvas in the world, which is hidden by models in front of it. Otherwise the batch covers everything that
    // was drawn before, and models that are drawn later appear in front of it.
    bool inScene = false;
};

// What sets one model apart from others of the same mesh.
struct ModelLook {
    ModelLook() = default;
    // The properties "_Main", "_Dark", "_Light" (the owner's colours), "_Camp" (the owner's number), "_TintColor" and
    // "_FlashLight" (0 to 1, turns it white). Own values override those of the material.
    ModelLook(const Material& material, const Properties* own);

    Pixel main{255, 255, 255, 255}, dark = main, light = main, tint = main;
    float camp = 0, flash = 0;
};

// A model in a draw call: its place (the rows of a matrix), its pose (a step of the mesh's clips; -1: at rest) and its
// look.
struct ModelInstance {
    float rows[3][4];
    float step;
    ModelLook look;
};

struct DrawCall {
    std::uint64_t place = 0;
    const Shader* shader = nullptr;
    const Material* material = nullptr;
    const Properties* own = nullptr; // overrides the material's values
    const Texture* texture = nullptr;
    // Models of one mesh, or indices of a geometry, or, with neither, indices of the list's own vertices.
    const Mesh* mesh = nullptr;
    const std::vector<ModelInstance>* instances = nullptr;
    const Geometry* geometry = nullptr;
    std::uint32_t first = 0, count = 0;
    Mat4 world{1};
    std::optional<Rect> clip;
    bool testsDepth = true, clearsDepth = false;
};

// What one camera draws in a frame. Drawables write into it in any order; the result is sorted by sorting layer and
// order, then solid models before blended things, then by the shader's queue, then from back to front. Models of one
// mesh become one draw call, and so do neighbours that look alike.
class DrawList {
public:
    // None while the screen itself is drawn; positions are then in pixels from its lower left corner.
    const Camera* View() const { return camera_; }

    // Batches of one drawable stay in the order in which they were added.
    void Add(const Batch& batch, const Mat4& world);
    // Vertices of this frame only, in world space.
    void Add(const Ref<Material>& material, const Ref<Texture>& texture, std::span<const Vertex> vertices,
             std::span<const std::uint32_t> indices, const Properties* own = nullptr);
    void Add(const Mesh& mesh, const Shader& shader, const ModelLook& look, const Mat4& world, int step = -1);

    // How a frame uses the list: start, take all drawables, finish, read.
    void Start(const Camera* camera);
    void Take(Drawable& drawable);
    void Finish();
    std::span<const DrawCall> Calls() const { return calls_; }
    std::span<const Vertex> Vertices() const { return vertices_; }
    std::span<const std::uint32_t> Indices() const { return indices_; }
    const Mat4& ViewProjection() const { return viewProjection_; }

private:
    std::uint64_t Place(int queue, bool byDistance) const;

    const Camera* camera_ = nullptr;
    Mat4 viewProjection_{1};
    Vec3 eye_, forward_;
    const Drawable* drawable_ = nullptr;
    std::uint64_t sorting_ = 0;
    std::vector<DrawCall> calls_, sortedCalls_;
    std::vector<std::pair<std::uint64_t, std::size_t>> order_;
    std::vector<Vertex> vertices_;
    std::vector<std::uint32_t> indices_, sortedIndices_;

    struct Models {
        const Mesh* mesh;
        const Shader* shader;
        std::uint64_t place;
        std::vector<ModelInstance> instances;
    };
    // Holds more than are in use, to keep their memory.
    std::vector<Models> models_;
    std::size_t modelCount_ = 0, lastModels_ = 0;
};

}

#pragma once
#include "engine/render/DeviceCache.hpp"
#include "engine/render/DrawList.hpp"
#include <GLES3/gl3.h>

namespace engine {

// The vertices on the graphics device: those of meshes and geometries, from when they are first drawn until they are
// gone, and those that a draw list brings along for one frame.
class DeviceShapes {
public:
    DeviceShapes();
    ~DeviceShapes();

    // Each selects the vertices to draw.
    void Use(const Geometry& geometry);
    void Use(const Mesh& mesh, std::span<const ModelInstance> instances);
    void UseFrame();

    void TakeFrame(const DrawList& list);
    void DropUnused() { held_.DropUnused(); }
    std::size_t MemorySize() const { return held_.MemorySize(); }

private:
    struct Held {
        Held();
        ~Held();
        std::uint32_t version = 0;
        std::size_t bytes = 0;
        GLuint array = 0, vertices = 0, indices = 0;
        GLuint poses = 0;
    };
    static void DescribeVertices();
    static void TakeOver(Held& held, const Mesh& mesh);

    DeviceCache<Held> held_;
    Held frame_;
    GLuint instances_ = 0;
};

}

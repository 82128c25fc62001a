#pragma once
#include "engine/render/DrawList.hpp"
#include <GLES3/gl3.h>
#include <unordered_map>

namespace engine {

// The vertices as the graphics device has them: meshes and geometries from their first drawing until they are gone, and
// what a draw list brings along for one frame.
class DeviceShapes {
public:
    DeviceShapes();
    ~DeviceShapes();

    // Each makes its vertices the ones to draw.
    void Use(const Geometry& geometry);
    void Use(const Mesh& mesh, std::span<const ModelInstance> instances);
    void UseFrame();

    void TakeFrame(const DrawList& list);
    void DropUnused();

private:
    struct Held {
        Ref<const Object> owner;
        std::uint32_t version = 0;
        GLuint array = 0, vertices = 0, indices = 0;
        GLuint poses = 0;
    };
    Held& Find(const Object& owner);
    static void Drop(const Held& held);
    static void Make(Held& held);
    static void DescribeVertices();
    void Take(Held& held, const Mesh& mesh);

    std::unordered_map<std::uint32_t, Held> held_;
    Held frame_;
    GLuint instances_ = 0;
};

}

#include "engine/render/DeviceShapes.hpp"
#include <algorithm>
#include <cstddef>

namespace engine {
namespace {

// A mesh's vertex at half the size. Colours go up to 2.
struct PackedVertex {
    float position[3];
    std::int16_t normal[3];
    std::uint8_t tag, part;
    std::uint16_t color[4];
};

PackedVertex Pack(const MeshData::Vertex& vertex) {
    auto normal = [](float value) { return static_cast<std::int16_t>(std::lround(value * 32767)); };
    auto color = [](float value) {
        return static_cast<std::uint16_t>(std::lround(std::clamp(value, 0.0f, 2.0f) * 32767.5f));
    };
    const Vec3 &p = vertex.position, &n = vertex.normal;
    const Color& c = vertex.color;
    return {{p.x, p.y, p.z},
            {normal(n.x), normal(n.y), normal(n.z)},
            vertex.tag,
            vertex.part,
            {color(c.r), color(c.g), color(c.b), color(c.a)}};
}

const void* At(std::size_t offset) { return reinterpret_cast<const void*>(offset); }

void Describe(GLuint attribute, int count, GLenum type, bool normalized, std::size_t stride, std::size_t offset) {
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, count, type, normalized, static_cast<GLsizei>(stride), At(offset));
}

template<class T>
void Fill(GLenum target, std::span<const T> data, GLenum usage) {
    glBufferData(target, static_cast<GLsizeiptr>(data.size_bytes()), data.data(), usage);
}

}

DeviceShapes::Held::Held() {
    glGenVertexArrays(1, &array);
    glGenBuffers(1, &vertices);
    glGenBuffers(1, &indices);
    glBindVertexArray(array);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
}

DeviceShapes::Held::~Held() {
    glDeleteVertexArrays(1, &array);
    glDeleteBuffers(1, &vertices);
    glDeleteBuffers(1, &indices);
    glDeleteTextures(1, &poses);
}

DeviceShapes::DeviceShapes() {
    DescribeVertices();
    glGenBuffers(1, &instances_);
}

DeviceShapes::~DeviceShapes() { glDeleteBuffers(1, &instances_); }

void DeviceShapes::DescribeVertices() {
    Describe(0, 3, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, position));
    Describe(1, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), offsetof(Vertex, color));
    Describe(2, 2, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, uv0));
    Describe(3, 2, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, uv1));
    Describe(4, 2, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, uv2));
    Describe(5, 2, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, uv3));
}

void DeviceShapes::Use(const Geometry& geometry) {
    Held& held = held_.Get(geometry);
    glBindVertexArray(held.array);
    if (held.version == geometry.Version()) return;
    if (held.version == 0) DescribeVertices();
    held.version = geometry.Version();
    held.bytes = geometry.vertices.size() * sizeof(Vertex) + geometry.indices.size() * sizeof(std::uint32_t);
    glBindBuffer(GL_ARRAY_BUFFER, held.vertices);
    Fill(GL_ARRAY_BUFFER, std::span<const Vertex>(geometry.vertices), GL_DYNAMIC_DRAW);
    Fill(GL_ELEMENT_ARRAY_BUFFER, std::span<const std::uint32_t>(geometry.indices), GL_DYNAMIC_DRAW);
}

void DeviceShapes::TakeFrame(const DrawList& list) {
    glBindVertexArray(frame_.array);
    glBindBuffer(GL_ARRAY_BUFFER, frame_.vertices);
    Fill(GL_ARRAY_BUFFER, list.Vertices(), GL_STREAM_DRAW);
    Fill(GL_ELEMENT_ARRAY_BUFFER, list.Indices(), GL_STREAM_DRAW);
}

void DeviceShapes::UseFrame() { glBindVertexArray(frame_.array); }

void DeviceShapes::TakeOver(Held& held, const Mesh& mesh) {
    const MeshData& data = mesh.Data();
    std::vector<PackedVertex> packed;
    packed.reserve(data.vertices.size());
    for (const MeshData::Vertex& vertex : data.vertices) packed.push_back(Pack(vertex));
    Fill(GL_ARRAY_BUFFER, std::span<const PackedVertex>(packed), GL_STATIC_DRAW);
    Fill(GL_ELEMENT_ARRAY_BUFFER, std::span<const std::uint32_t>(data.indices), GL_STATIC_DRAW);
    Describe(0, 3, GL_FLOAT, false, sizeof(PackedVertex), offsetof(PackedVertex, position));
    Describe(1, 3, GL_SHORT, true, sizeof(PackedVertex), offsetof(PackedVertex, normal));
    Describe(2, 4, GL_UNSIGNED_SHORT, true, sizeof(PackedVertex), offsetof(PackedVertex, color));
    glEnableVertexAttribArray(3);
    glVertexAttribIPointer(3, 2, GL_UNSIGNED_BYTE, sizeof(PackedVertex), At(offsetof(PackedVertex, tag)));
    for (GLuint attribute = 4; attribute <= 12; ++attribute) {
        glEnableVertexAttribArray(attribute);
        glVertexAttribDivisor(attribute, 1);
    }
    held.bytes = packed.size() * sizeof(PackedVertex) + data.indices.size() * sizeof(std::uint32_t);
    if (data.clips.empty()) return;

    // One row for each step of all clips, three pixels for each part.
    std::vector<MeshData::Pose> poses;
    for (const MeshData::Clip& clip : data.clips) poses.insert(poses.end(), clip.poses.begin(), clip.poses.end());
    held.bytes += poses.size() * sizeof(MeshData::Pose);
    glGenTextures(1, &held.poses);
    glBindTexture(GL_TEXTURE_2D, held.poses);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32F, static_cast<GLsizei>(data.parts.size() * 3),
                 static_cast<GLsizei>(poses.size() / data.parts.size()), 0, GL_RGBA, GL_FLOAT, poses.data());
}

void DeviceShapes::Use(const Mesh& mesh, std::span<const ModelInstance> instances) {
    Held& held = held_.Get(mesh);
    glBindVertexArray(held.array);
    if (held.version == 0) {
        held.version = 1;
        TakeOver(held, mesh);
    }
    glBindTexture(GL_TEXTURE_2D, held.poses);
    glBindBuffer(GL_ARRAY_BUFFER, instances_);
    Fill(GL_ARRAY_BUFFER, instances, GL_STREAM_DRAW);
    constexpr std::size_t size = sizeof(ModelInstance), look = offsetof(ModelInstance, look);
    for (GLuint row = 0; row < 3; ++row)
        glVertexAttribPointer(4 + row, 4, GL_FLOAT, false, size, At(offsetof(ModelInstance, rows) + row * 16));
    glVertexAttribPointer(7, 1, GL_FLOAT, false, size, At(offsetof(ModelInstance, step)));
    glVertexAttribPointer(8, 4, GL_UNSIGNED_BYTE, true, size, At(look + offsetof(ModelLook, main)));
    glVertexAttribPointer(9, 4, GL_UNSIGNED_BYTE, true, size, At(look + offsetof(ModelLook, dark)));
    glVertexAttribPointer(10, 4, GL_UNSIGNED_BYTE, true, size, At(look + offsetof(ModelLook, light)));
    glVertexAttribPointer(11, 4, GL_UNSIGNED_BYTE, true, size, At(look + offsetof(ModelLook, tint)));
    glVertexAttribPointer(12, 2, GL_FLOAT, false, size, At(look + offsetof(ModelLook, camp)));
}

}

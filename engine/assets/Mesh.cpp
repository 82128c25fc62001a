#include "engine/assets/Mesh.hpp"

namespace engine {

Mesh::Mesh(std::string name, std::vector<Vertex> vertices, std::vector<std::uint32_t> indices,
           std::vector<std::string> parts, std::vector<Clip> clips)
    : Asset(std::move(name)), vertices_(std::move(vertices)), indices_(std::move(indices)), parts_(std::move(parts)),
      clips_(std::move(clips)) {
    for (std::uint32_t index : indices_)
        if (index >= vertices_.size()) throw Error("Mesh \"" + Name() + "\" has a triangle without vertices");
    for (const Vertex& vertex : vertices_)
        if (vertex.part >= std::max<std::size_t>(parts_.size(), 1))
            throw Error("Mesh \"" + Name() + "\" has a vertex without part");
    for (const Clip& clip : clips_)
        if (clip.poses.empty() || parts_.empty() || clip.poses.size() % parts_.size() != 0)
            throw Error("Clip \"" + clip.name + "\" of mesh \"" + Name() + "\" has no full steps");
}

int Mesh::FindClip(std::string_view name) const {
    for (std::size_t i = 0; i < clips_.size(); ++i)
        if (clips_[i].name == name) return static_cast<int>(i);
    return -1;
}

}

#include "engine/assets/Mesh.hpp"
#include <algorithm>
#include <memory>
#include <numeric>

namespace engine {

Mesh::Mesh(std::string name, MeshData data) : Asset(std::move(name)), data_(std::move(data)) {
    auto check = [this](bool sound, const char* fault, std::string_view clip = {}) {
        if (!sound) throw Error("Mesh \"" + Name() + "\" " + fault + std::string(clip));
    };
    std::size_t parts = std::max<std::size_t>(data_.parts.size(), 1);
    check(data_.indices.size() % 3 == 0, "has half a triangle");
    auto hasVertex = [&](std::uint32_t index) { return index < data_.vertices.size(); };
    auto hasPart = [&](const MeshData::Vertex& vertex) { return vertex.part < parts; };
    check(std::ranges::all_of(data_.indices, hasVertex), "has a triangle without vertices");
    check(std::ranges::all_of(data_.vertices, hasPart), "has a vertex without part");
    int first = 0;
    for (const MeshData::Clip& clip : data_.clips) {
        check(!clip.poses.empty() && clip.poses.size() % parts == 0, "has half a step in clip ", clip.name);
        check(clip.seconds > 0, "has a clip without length: ", clip.name);
        steps_.push_back({first, static_cast<int>(clip.poses.size() / parts)});
        first += steps_.back().count;
    }
}

int Mesh::FindClip(std::string_view name) const {
    for (std::size_t i = 0; i < data_.clips.size(); ++i)
        if (data_.clips[i].name == name) return static_cast<int>(i);
    return -1;
}

int Mesh::StepAt(int clip, float seconds) const {
    const MeshData::Clip& playing = data_.clips[static_cast<std::size_t>(clip)];
    const Steps& steps = steps_[static_cast<std::size_t>(clip)];
    float share = seconds / playing.seconds;
    if (playing.loop) share -= std::floor(share);
    return steps.first + std::clamp(static_cast<int>(share * static_cast<float>(steps.count)), 0, steps.count - 1);
}

AssetWriter WriteMesh(const MeshData& data) {
    AssetWriter out;
    out.Put(static_cast<std::uint32_t>(data.vertices.size()));
    for (const MeshData::Vertex& vertex : data.vertices) {
        out.Put(vertex.position);
        out.Put(vertex.normal);
        out.Put(vertex.color);
        out.Put(vertex.tag);
        out.Put(vertex.part);
        out.Put(vertex.castsShadow);
    }
    // As steps from each to the next, which are small and alike, so they pack and unpack better.
    std::vector<std::uint32_t> steps(data.indices.size());
    std::adjacent_difference(data.indices.begin(), data.indices.end(), steps.begin());
    out.PutList<std::uint32_t>(steps);
    out.Put(static_cast<std::uint32_t>(data.parts.size()));
    for (const std::string& part : data.parts) out.PutText(part);
    out.Put(static_cast<std::uint32_t>(data.clips.size()));
    for (const MeshData::Clip& clip : data.clips) {
        out.PutText(clip.name);
        out.Put(clip.seconds);
        out.Put(clip.loop);
        out.PutList<MeshData::Pose>(clip.poses);
    }
    return out;
}

MakeAsset ReadMesh(const std::string& name, AssetReader& in) {
    auto data = std::make_shared<MeshData>();
    for (std::uint32_t count = in.Get<std::uint32_t>(); count > 0; --count) {
        MeshData::Vertex& vertex = data->vertices.emplace_back();
        vertex.position = in.Get<Vec3>();
        vertex.normal = in.Get<Vec3>();
        vertex.color = in.Get<Color>();
        vertex.tag = in.Get<std::uint8_t>();
        vertex.part = in.Get<std::uint8_t>();
        vertex.castsShadow = in.Get<std::uint8_t>() != 0;
    }
    data->indices = in.GetList<std::uint32_t>();
    std::partial_sum(data->indices.begin(), data->indices.end(), data->indices.begin());
    for (std::uint32_t count = in.Get<std::uint32_t>(); count > 0; --count) data->parts.push_back(in.GetText());
    for (std::uint32_t count = in.Get<std::uint32_t>(); count > 0; --count) {
        MeshData::Clip& clip = data->clips.emplace_back();
        clip.name = in.GetText();
        clip.seconds = in.Get<float>();
        clip.loop = in.Get<std::uint8_t>() != 0;
        clip.poses = in.GetList<MeshData::Pose>();
    }
    return [name, data](const UsedAssets&) { return new Mesh(name, std::move(*data)); };
}

}

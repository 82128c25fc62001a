#include "tools/content/models/Gltf.hpp"
#include "engine/base/Text.hpp"
#include <algorithm>
#include <assimp/Importer.hpp>
#include <assimp/postprocess.h>
#include <assimp/scene.h>
#include <glm/gtc/color_space.hpp>

namespace content {

namespace {

using engine::MeshData;
using Matrix4 = aiMatrix4x4;

// As many triangles as our finest models have, which a screen shows large and alone; and as many parts as a mesh can
// number.
constexpr std::size_t MostTriangles = 20000, MostParts = 256;

template<class Key, class Value = decltype(Key::mValue)>
Value ValueAt(double time, const Key* keys, unsigned count, Value value = {}) {
    const std::span all(keys, count);
    const auto next = std::ranges::upper_bound(all, time, {}, &Key::mTime);
    if (next == all.begin() || next == all.end())
        return count == 0 ? value : keys[next == all.begin() ? 0 : count - 1].mValue;
    const double share = (time - next[-1].mTime) / (next->mTime - next[-1].mTime);
    Assimp::Interpolator<Key>()(value, next[-1], *next, static_cast<ai_real>(share));
    return value;
}

struct PlacedObject {
    const aiNode* node;
    Matrix4 place;
};

void AddPlaced(const aiNode* node, Matrix4 place, const aiAnimation* animation, double time,
               std::vector<PlacedObject>& placed) {
    Matrix4 own = node->mTransformation;
    for (unsigned i = 0; animation && i < animation->mNumChannels; ++i)
        if (const aiNodeAnim& keys = *animation->mChannels[i]; keys.mNodeName == node->mName)
            own = Matrix4(ValueAt(time, keys.mScalingKeys, keys.mNumScalingKeys, {1, 1, 1}),
                          ValueAt(time, keys.mRotationKeys, keys.mNumRotationKeys),
                          ValueAt(time, keys.mPositionKeys, keys.mNumPositionKeys));
    placed.push_back({node, place *= own});
    for (const aiNode* child : std::span(node->mChildren, node->mNumChildren))
        AddPlaced(child, place, animation, time, placed);
}

// An object and everything attached to it, at a moment of an animation or at rest. It stands in the middle, wherever
// its place in the scene is, but keeps its height above the ground.
std::vector<PlacedObject> Place(const aiNode* top, const aiAnimation* animation = nullptr, double time = 0) {
    const Matrix4& at = top->mTransformation;
    Matrix4 home;
    std::vector<PlacedObject> placed;
    AddPlaced(top, Matrix4::Translation({-at.a4, 0, -at.c4}, home), animation, time, placed);
    return placed;
}

MeshData::Clip ReadClip(const aiAnimation& animation, const aiNode* top, const std::vector<ClipRecipe>& replaced) {
    double start = animation.mDuration; // modelling programs start anywhere
    auto begin = [&](const auto* keys, unsigned count) { start = count > 1 ? std::min(start, keys->mTime) : start; };
    for (const aiNodeAnim* keys : std::span(animation.mChannels, animation.mNumChannels)) {
        begin(keys->mScalingKeys, keys->mNumScalingKeys);
        begin(keys->mRotationKeys, keys->mNumRotationKeys);
        begin(keys->mPositionKeys, keys->mNumPositionKeys);
    }
    const double length = animation.mDuration - start;
    auto placeAt = [&](double share) { return Place(top, &animation, start + length * share); };
    auto isSame = [](const PlacedObject& a, const PlacedObject& b) { return a.place.Equal(b.place, 1e-4f); };

    MeshData::Clip clip{animation.mName.C_Str()};
    clip.seconds = static_cast<float>(std::max(length / animation.mTicksPerSecond, 1 / StepsASecond));
    // The recipe says whether a clip loops. A new clip does if it ends as it began.
    const auto recipe = std::ranges::find(replaced, clip.name, &ClipRecipe::name);
    clip.loop = recipe != replaced.end() ? recipe->loop : std::ranges::equal(placeAt(0), placeAt(1), isSame);
    const std::vector<PlacedObject> rest = Place(top);
    const int steps = std::max(2, static_cast<int>(std::lround(clip.seconds * StepsASecond)));
    for (int step = 0; step < steps; ++step) {
        const std::vector<PlacedObject> posed = placeAt(double(step) / (clip.loop ? steps : steps - 1));
        for (std::size_t part = 0; part < rest.size(); ++part) {
            const Matrix4 move = posed[part].place * Matrix4(rest[part].place).Inverse();
            MeshData::Pose& pose = clip.poses.emplace_back();
            for (unsigned row = 0; row < 3; ++row) std::copy_n(move[row], 4, pose.rows[row]);
        }
    }
    return clip;
}

void AddTriangles(MeshData& data, const aiMesh& mesh, const aiMaterial& material, const Matrix4& place,
                  std::size_t part) {
    if (!mesh.HasNormals()) return; // only edges and points
    static const std::map<std::string, std::uint8_t> owners{{"camp", 1}, {"campDark", 2}, {"campLight", 3}};
    const auto owner = owners.find(engine::Split(material.GetName().C_Str(), ".")[0]); // "camp.001" is a copy
    const std::uint8_t tag = owner == owners.end() ? 0 : owner->second;
    aiColor4D paint(1, 1, 1, 1);
    if (tag == 0) material.Get(AI_MATKEY_BASE_COLOR, paint);

    const std::uint32_t first = static_cast<std::uint32_t>(data.vertices.size());
    const aiMatrix3x3 turn = aiMatrix3x3(place).Inverse().Transpose();
    for (unsigned i = 0; i < mesh.mNumVertices; ++i) {
        const aiVector3D at = place * mesh.mVertices[i], out = (turn * mesh.mNormals[i]).NormalizeSafe();
        const aiColor4D color = mesh.HasVertexColors(0) ? paint * mesh.mColors[0][i] : paint;
        const glm::vec3 rgb = glm::convertLinearToSRGB(glm::vec3(color.r, color.g, color.b));
        data.vertices.push_back({{at.x, at.y, at.z}, {out.x, out.y, out.z}, {rgb.r, rgb.g, rgb.b, 1}, tag});
        data.vertices.back().part = static_cast<std::uint8_t>(part);
    }
    const bool mirrored = place.Determinant() < 0;
    for (const aiFace& face : std::span(mesh.mFaces, mesh.mNumFaces))
        for (unsigned k = 0; face.mNumIndices == 3 && k < 3; ++k)
            data.indices.push_back(first + face.mIndices[mirrored ? 2 - k : k]);
}

}

std::vector<NamedMesh> ReadGltf(const std::string& bytes, const std::vector<ClipRecipe>& replaced) {
    Assimp::Importer importer;
    const aiScene* scene = importer.ReadFileFromMemory(bytes.data(), bytes.size(), aiProcess_GenNormals, "glb");
    if (!scene) throw engine::Error(importer.GetErrorString());
    // Our player sees what these programs show in their front view: z goes away from the viewer.
    scene = importer.ApplyPostProcessing(aiProcess_ConvertToLeftHanded);
    if (scene->HasTextures()) throw engine::Error("has textures; only materials and vertices can have colours");
    for (const aiMesh* mesh : std::span(scene->mMeshes, scene->mNumMeshes))
        if (mesh->HasBones() || mesh->mNumAnimMeshes > 0)
            throw engine::Error("bends \"" + std::string(mesh->mName.C_Str()) + "\"; only whole objects can move");
    const std::span animations(scene->mAnimations, scene->mNumAnimations);
    for (const ClipRecipe& clip : replaced)
        if (std::ranges::none_of(animations, [&](const aiAnimation* each) { return clip.name == each->mName.C_Str(); }))
            throw engine::Error("has no animation \"" + clip.name + "\"");

    const aiNode& root = *scene->mRootNode;
    const bool several = root.mName == aiString("ROOT"); // the library has joined them below this node
    std::vector<NamedMesh> meshes;
    for (const aiNode* top : several ? std::span(root.mChildren, root.mNumChildren) : std::span(&scene->mRootNode, 1)) {
        MeshData data;
        for (const auto& [node, place] : Place(top)) {
            for (unsigned index : std::span(node->mMeshes, node->mNumMeshes)) {
                const aiMesh& mesh = *scene->mMeshes[index];
                AddTriangles(data, mesh, *scene->mMaterials[mesh.mMaterialIndex], place, data.parts.size());
            }
            if (!animations.empty()) data.parts.push_back(node->mName.C_Str());
        }
        if (data.indices.size() / 3 > MostTriangles || data.parts.size() > MostParts)
            throw engine::Error(engine::Format("has {0} triangles and {1} moving parts; {2} and {3} are allowed",
                                               data.indices.size() / 3, data.parts.size(), MostTriangles, MostParts));
        for (const aiAnimation* animation : animations) data.clips.push_back(ReadClip(*animation, top, replaced));
        if (!data.indices.empty()) meshes.push_back({top->mName.C_Str(), std::move(data)}); // else a lamp or camera
    }
    return meshes;
}

}

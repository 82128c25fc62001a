#include "engine/app/MemorySize.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/AnimatorController.hpp"
#include "engine/assets/Mesh.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/assets/Texture.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/text/Font.hpp"
#include "engine/text/FontFace.hpp"
#include <AL/al.h>
#include <malloc.h>

namespace engine {
namespace {

template<class T>
std::size_t BytesOf(const std::vector<T>& values) {
    return values.capacity() * sizeof(T);
}

std::size_t DataOf(const MeshData& mesh) {
    std::size_t size = BytesOf(mesh.vertices) + BytesOf(mesh.indices);
    for (const MeshData::Clip& clip : mesh.clips) size += BytesOf(clip.poses);
    return size;
}

std::size_t DataOf(const ClipData& clip) {
    std::size_t size = BytesOf(clip.tracks) + BytesOf(clip.calls);
    for (const ClipData::Track& track : clip.tracks) size += BytesOf(track.keys);
    return size;
}

// Short sounds are in the sound device's memory.
std::size_t DataOf(const AudioClip& clip) {
    ALint size = 0;
    if (clip.Buffer()) alGetBufferi(clip.Buffer()->Id(), AL_SIZE, &size);
    return static_cast<std::size_t>(size) + (clip.File() ? clip.File()->size() : 0);
}

// A font without a file of its own uses those of others.
std::size_t DataOf(const Font& font) {
    const FontFace* face = font.MainFace();
    return face && face->name == font.Name() ? face->FileSize() : 0;
}

std::size_t DataOf(const Asset& asset) {
    if (auto* texture = dynamic_cast<const Texture*>(&asset)) return texture->MemorySize();
    if (auto* mesh = dynamic_cast<const Mesh*>(&asset)) return DataOf(mesh->Data());
    if (auto* text = dynamic_cast<const TextAsset*>(&asset)) return text->text.size();
    if (auto* clip = dynamic_cast<const AudioClip*>(&asset)) return DataOf(*clip);
    if (auto* font = dynamic_cast<const Font*>(&asset)) return DataOf(*font);
    if (auto* material = dynamic_cast<const Material*>(&asset)) return material->All().size_bytes();
    if (auto* clip = dynamic_cast<const AnimationClip*>(&asset)) return DataOf(clip->Data());
    if (auto* animator = dynamic_cast<const AnimatorController*>(&asset)) return BytesOf(animator->Data().states);
    return 0;
}

}

std::size_t MemorySize(const Object& object) {
    auto* asset = dynamic_cast<const Asset*>(&object);
    auto* geometry = dynamic_cast<const Geometry*>(&object);
    bool inScene = dynamic_cast<const Component*>(&object) || dynamic_cast<const SceneObject*>(&object);
    if (!asset && !geometry && !inScene) return 0;
    // All of these are made with new.
    std::size_t own = malloc_usable_size(const_cast<void*>(dynamic_cast<const void*>(&object)));
    if (asset) return own + DataOf(*asset);
    return geometry ? own + BytesOf(geometry->vertices) + BytesOf(geometry->indices) : own;
}

}

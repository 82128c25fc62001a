#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

Ref<Material> DefaultMaterial() {
    static Ref<Material> material = new Material("Model", "Model");
    return material;
}

}

void ModelRenderer::OnCreated() {
    if (!clip.empty()) Play(clip);
}

std::int64_t ModelRenderer::Now() const { return unscaled_ ? Time().UnscaledNow() : Time().Now(); }

float ModelRenderer::ClipSeconds() const { return from_ + static_cast<float>(Now() - start_) * 1e-9f * speed_; }

bool ModelRenderer::Play(std::string_view clipName, float fromSeconds) {
    int found = mesh ? mesh->FindClip(clipName) : -1;
    if (found < 0) return false;
    playing_ = found;
    from_ = fromSeconds;
    start_ = Now();
    return true;
}

void ModelRenderer::SetSpeed(float speed) {
    from_ = ClipSeconds();
    start_ = Now();
    speed_ = speed;
}

void ModelRenderer::SetUnscaled(bool unscaled) {
    from_ = ClipSeconds();
    unscaled_ = unscaled;
    start_ = Now();
}

bool ModelRenderer::Finished() const {
    if (playing_ < 0 || !mesh) return true;
    const MeshData::Clip& running = mesh->Data().clips[static_cast<std::size_t>(playing_)];
    return ClipSeconds() >= running.seconds;
}

void ModelRenderer::Draw(DrawList& list) {
    const Mesh* shape = mesh.Get();
    if (!shape) return;
    if (!material) material = DefaultMaterial();
    const Properties* own = OwnOrNone();
    std::uint32_t ownVersion = own ? own->Version() + 1 : 0;
    if (seenVersion_ != material->Version() || seenOwnVersion_ != ownVersion || seenMaterial_ != material) {
        look_ = ModelLook(*material, own);
        seenMaterial_ = material;
        seenVersion_ = material->Version();
        seenOwnVersion_ = ownVersion;
    }
    int step = playing_ < 0 ? -1 : shape->StepAt(playing_, ClipSeconds());
    list.Add(*shape, material->Shader(), look_, Node().transform.WorldMatrix(), step);
}

}

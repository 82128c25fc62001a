#include "engine/render/Material.hpp"

namespace engine {

Material::Material(std::string name, std::string_view shader) : Asset(std::move(name)) { SetShader(shader); }

void Material::SetShader(std::string_view name) {
    const engine::Shader* found = FindShader(name);
    if (!found) throw Error("There is no shader \"" + std::string(name) + "\"");
    shader_ = found;
}

void Material::SetTextureScale(std::string_view texture, Vec2 scale) {
    SetVector(std::string(texture) + "Scale", {scale.x, scale.y, 0, 0});
}

Ref<Material> Material::Copy() const {
    auto* copy = new Material(Name(), ShaderName());
    static_cast<Properties&>(*copy) = *this;
    copy->stencil = stencil;
    copy->writesColor = writesColor;
    return copy;
}

}

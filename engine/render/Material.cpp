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

AssetWriter WriteMaterial(const MaterialData& data) {
    AssetWriter out;
    out.PutText(data.shader);
    out.Put(static_cast<std::uint32_t>(data.values.size()));
    for (const MaterialData::Value& value : data.values) {
        out.PutText(value.name);
        out.Put(value.value);
    }
    out.Put(static_cast<std::uint32_t>(data.textures.size()));
    for (const MaterialData::Picture& picture : data.textures) {
        out.PutText(picture.name);
        out.PutAsset(picture.texture);
    }
    return out;
}

MakeAsset ReadMaterial(const std::string& name, AssetReader& in) {
    std::string shader = in.GetText();
    std::vector<MaterialData::Value> values;
    for (auto count = in.Get<std::uint32_t>(); count > 0; --count) values.push_back({in.GetText(), in.Get<Color>()});
    std::vector<std::pair<std::string, std::uint32_t>> textures;
    for (auto count = in.Get<std::uint32_t>(); count > 0; --count) textures.push_back({in.GetText(), in.GetAsset()});
    return [=](const UsedAssets& used) {
        auto* material = new Material(name, shader);
        for (const MaterialData::Value& value : values) material->SetColor(value.name, value.value);
        for (const auto& [property, texture] : textures) material->SetTexture(property, used.Get<Texture>(texture));
        return material;
    };
}

}

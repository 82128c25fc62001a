#pragma once
#include "engine/assets/AssetData.hpp"
#include "engine/render/Properties.hpp"
#include "engine/render/Shader.hpp"

namespace engine {

enum class Comparison { Never, Less, Equal, LessEqual, Greater, NotEqual, GreaterEqual, Always };
enum class StencilOperation { Keep, Zero, Replace, Increase, Decrease, Invert };

// Masks: what a picture asks of the marks on the screen, and what it does to them where it is drawn.
struct Stencil {
    int id = 0;
    StencilOperation operation = StencilOperation::Keep;
    Comparison comparison = Comparison::Always;
    int readMask = 255, writeMask = 255;
    friend bool operator==(const Stencil&, const Stencil&) = default;
};

// How something is drawn: a shader (see Shader.hpp) and the values of its properties. All users of
// a material see its changes; for a private one take a copy:
//
//     Ref<Material> own = shared->Copy();
//     own->SetFloat("_Bright", 1.5f);
//
// A material made by code stays until Destroy.
class Material : public Asset, public Properties {
public:
    // Raises Error when there is no shader of this name.
    Material(std::string name, std::string_view shader);

    std::string_view ShaderName() const { return shader_->name; }
    const engine::Shader& Shader() const { return *shader_; }
    void SetShader(std::string_view name);
    // How often a texture repeats across the picture.
    void SetTextureScale(std::string_view texture, Vec2 scale);
    Ref<Material> Copy() const;

    Stencil stencil;
    bool writesColor = true;

private:
    const engine::Shader* shader_ = nullptr;
};

struct MaterialData {
    std::string shader;
    struct Value {
        std::string name;
        Color value; // a float in r, a vector in r, g, b, a
    };
    std::vector<Value> values;
    struct Picture {
        std::string name;
        AssetPath texture;
    };
    std::vector<Picture> textures;
};

// As an asset of the kind "material".
AssetWriter WriteMaterial(const MaterialData& data);
MakeAsset ReadMaterial(const std::string& name, AssetReader& in);

}

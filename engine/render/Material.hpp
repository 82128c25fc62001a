#pragma once
#include "engine/assets/AssetData.hpp"
#include "engine/render/Properties.hpp"
#include "engine/render/Shader.hpp"

namespace engine {

enum class Comparison { Never, Less, Equal, LessEqual, Greater, NotEqual, GreaterEqual, Always };
enum class StencilOperation { Keep, Zero, Replace, Increase, Decrease, Invert };

// For masks: how a picture tests the stencil marks on the screen, and how it changes them where it is drawn.
struct Stencil {
    int id = 0;
    StencilOperation operation = StencilOperation::Keep;
    Comparison comparison = Comparison::Always;
    int readMask = 255, writeMask = 255;
    friend bool operator==(const Stencil&, const Stencil&) = default;
};

// How something is drawn: a shader (see Shader.hpp) and the values of its properties. Changes affect everything that
// uses the material; for a private one, make a copy:
//
//     Ref<Material> own = shared->Copy();
//     own->SetFloat("_Bright", 1.5f);
//
// A material created in code lives until Destroy.
class Material : public Asset, public Properties {
public:
    // Throws Error if there is no shader with this name.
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

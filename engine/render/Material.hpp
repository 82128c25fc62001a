#pragma once
#include "engine/render/Properties.hpp"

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

// How something is drawn: a shader (engine/render/Shader.hpp lists them) and the values of its properties. All users of
// a material see its changes; for a private one take a copy:
//
//     Ref<Material> own = shared->Copy();
//     own->SetFloat("_Bright", 1.5f);
//
// A material made by code stays until Destroy.
class Material : public Asset, public Properties {
public:
    Material(std::string name, std::string shader);

    const std::string& Shader() const { return shader_; }
    void SetShader(std::string shader) { shader_ = std::move(shader); }
    Ref<Material> Copy() const;

    Stencil stencil;
    bool writesColor = true;

private:
    std::string shader_;
};

}

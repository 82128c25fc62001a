#pragma once
#include "engine/assets/Texture.hpp"
#include <string>

namespace engine {

// Values that a shader reads, by name: "_Bright", "_OutlineColor". Reading one that was never set gives zero or none.
class Properties {
public:
    bool Has(std::string_view name) const { return Find(name) != nullptr; }
    float GetFloat(std::string_view name) const { return GetVector(name).x; }
    Color GetColor(std::string_view name) const;
    glm::vec4 GetVector(std::string_view name) const;
    Ref<Texture> GetTexture(std::string_view name) const;

    void SetFloat(std::string_view name, float value) { SetVector(name, glm::vec4(value, 0, 0, 0)); }
    void SetColor(std::string_view name, Color value) { SetVector(name, {value.r, value.g, value.b, value.a}); }
    void SetVector(std::string_view name, glm::vec4 value);
    void SetTexture(std::string_view name, Ref<Texture> texture);
    void Clear();

    struct Property {
        std::string name;
        glm::vec4 value{0};
        Ref<Texture> texture;
    };
    std::span<const Property> All() const { return properties_; }
    // Changes whenever a value changes.
    std::uint32_t Version() const { return version_; }

private:
    const Property* Find(std::string_view name) const;
    Property& Change(std::string_view name);
    std::vector<Property> properties_;
    std::uint32_t version_ = 0;
};

}

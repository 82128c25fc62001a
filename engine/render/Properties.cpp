#include "engine/render/Properties.hpp"

namespace engine {

const Properties::Property* Properties::Find(std::string_view name) const {
    for (const Property& each : properties_)
        if (each.name == name) return &each;
    return nullptr;
}

Properties::Property& Properties::Change(std::string_view name) {
    ++version_;
    for (Property& each : properties_)
        if (each.name == name) return each;
    return properties_.emplace_back(Property{std::string(name)});
}

Color Properties::GetColor(std::string_view name) const {
    glm::vec4 value = GetVector(name);
    return {value.x, value.y, value.z, value.w};
}

glm::vec4 Properties::GetVector(std::string_view name) const {
    const Property* found = Find(name);
    return found ? found->value : glm::vec4(0);
}

Ref<Texture> Properties::GetTexture(std::string_view name) const {
    const Property* found = Find(name);
    return found ? found->texture : nullptr;
}

void Properties::SetVector(std::string_view name, glm::vec4 value) { Change(name).value = value; }
void Properties::SetTexture(std::string_view name, Ref<Texture> texture) { Change(name).texture = texture; }

void Properties::Clear() {
    properties_.clear();
    ++version_;
}

}

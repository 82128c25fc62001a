#include "engine/ui/StencilMaterials.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {
namespace {

struct Variant {
    Ref<Material> base;
    bool hasBase;
    Ref<Material> material;
    std::uint32_t baseVersion;
    int users;
};

std::vector<Variant>& Variants() {
    static auto& variants = *new std::vector<Variant>;
    return variants;
}

}

Ref<Material> TakeStencilMaterial(Ref<Material> base, const Stencil& stencil, bool writesColor) {
    for (Variant& each : Variants()) {
        if (each.base != base || each.hasBase != bool(base) || each.material->stencil != stencil ||
            each.material->writesColor != writesColor)
            continue;
        ++each.users;
        return each.material;
    }
    Ref<Material> material = base ? base->Copy() : Ref<Material>(new Material("UI", "UI"));
    material->stencil = stencil;
    material->writesColor = writesColor;
    Variants().push_back({base, bool(base), material, base ? base->Version() : 0, 1});
    return material;
}

void ReleaseStencilMaterial(Ref<Material> variant) {
    if (!variant) return;
    std::erase_if(Variants(), [&](Variant& each) {
        if (each.material != variant || --each.users > 0) return false;
        DestroyNow(each.material);
        return true;
    });
}

void RefreshStencilMaterials() {
    for (Variant& each : Variants()) {
        if (!each.base || each.base->Version() == each.baseVersion) continue;
        each.baseVersion = each.base->Version();
        static_cast<Properties&>(*each.material) = *each.base;
        each.material->SetShader(each.base->ShaderName());
    }
}

}

#pragma once
#include "engine/render/Material.hpp"

namespace engine {

// Variants of materials for masks, shared by all who ask for the same: they draw as their base does, whose changes they
// follow, with another stencil. Without base it is the default material of the UI. Each take needs a release.
Ref<Material> TakeStencilMaterial(Ref<Material> base, const Stencil& stencil, bool writesColor = true);
void ReleaseStencilMaterial(Ref<Material> variant);

// The frame's step: hands on what has changed in the bases.
void RefreshStencilMaterials();

}

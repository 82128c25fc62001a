#pragma once
#include "engine/render/Material.hpp"

namespace engine {

// Variants of materials for masks: they look like their base and follow its changes, but have another stencil. Equal
// variants are shared. Without a base, they vary the UI's default material. Each take needs a release.
Ref<Material> TakeStencilMaterial(Ref<Material> base, const Stencil& stencil, bool writesColor = true);
void ReleaseStencilMaterial(Ref<Material> variant);

// Called each frame: passes changes of the bases on to their variants.
void RefreshStencilMaterials();

}

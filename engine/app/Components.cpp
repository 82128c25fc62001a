#include "engine/app/Components.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Mesh.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

void RegisterEngineClasses() {
    RegisterAssetKind({"atlas", ReadAtlas});
    RegisterAssetKind({"manifest", ReadManifest});
    RegisterAssetKind({"mesh", ReadMesh});
    RegisterAssetKind({"text", ReadText});
    RegisterAssetKind({"texture", ReadTexture});
}

}

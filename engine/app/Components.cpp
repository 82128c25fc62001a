#include "engine/app/Components.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Mesh.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/audio/AudioSource.hpp"

namespace engine {

void RegisterEngineClasses() {
    RegisterComponents<AudioSource, AudioListener>();

    RegisterAssetKind({"atlas", ReadAtlas});
    RegisterAssetKind({"manifest", ReadManifest});
    RegisterAssetKind({"mesh", ReadMesh});
    RegisterAssetKind({"sound", ReadAudioClip});
    RegisterAssetKind({"text", ReadText});
    RegisterAssetKind({"texture", ReadTexture});
}

}

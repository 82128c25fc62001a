#include "framework/resources/AudioClipLoader.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/Utils.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/resources/LoadHelper.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

int AudioClipLoader::RandomId(int min, int max, const std::vector<int>& used) {
    return Utils::RandomId(min, max, used);
}

Ref<AudioSource> AudioClipLoader::CreateAudioSource(Ref<SceneObject> parent, const std::string& name) {
    return parent ? Utils::NewSceneObject(parent, name)->Add<AudioSource>() : nullptr;
}

void AudioClipLoader::DestroyAudioSource(Ref<AudioSource> source) {
    if (source) Destroy(&source->Node());
}

Result<Ref<AudioClip>> AudioClipLoader::LoadAudioClip(const std::string& resPath) {
    return LoadHelper::LoadSound(resPath);
}

Ref<AudioClip> AudioClipLoader::TakeLoadedClip(const std::string& resPath) {
    return AssetBundleManager::UseLoadedAsset(ToLower(resPath) + AppSetting::ExtName, LoadHelper::AssetName(resPath))
        .As<AudioClip>();
}

void AudioClipLoader::UnLoadAudioClip(const std::string& resPath) {
    AssetBundleManager::UnloadAssetBundle(ToLower(resPath) + AppSetting::ExtName);
}

}

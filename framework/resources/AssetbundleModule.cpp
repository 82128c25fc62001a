#include "framework/resources/AssetbundleModule.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

std::string AssetbundleModule::BundleName(const std::string& path) { return ToLower(path) + AppSetting::ExtName; }

void AssetbundleModule::Init() {
    if (IsInit) return InitCallback();
    AssetBundleManager::Initialize();
    AssetBundleManager::StartGameRoutine(Prepare());
}

Routine AssetbundleModule::Prepare() {
    Own<AssetBundleLoadOperation> manifest = AssetBundleManager::LoadManifest(AppSetting::ReruRizaName());
    if (!co_await manifest->Finished()) co_return FailStart("The game's list of bundles can't be read");
    co_await NextFrame();
    co_await NextFrame();
    CLog::Log(LogTAG::AssetBundles, "AssetbundleModule初始化完成");
    FinishInit();
}

Ref<Sprite> AssetbundleModule::GetSprite(const std::string& key) const {
    Ref<Sprite> sprite = sprites_.Get(key);
    return sprite && sprite->texture ? sprite : nullptr;
}

void AssetbundleModule::Shutdown() {
    for (const auto& [key, sprite] : std::exchange(sprites_, {})) Destroy(sprite);
    for (const auto& [key, texture] : std::exchange(textures_, {})) Destroy(texture);
    assets_.Clear();
    AssetBundleManager::Shutdown();
    IsInit = false;
}

void AssetbundleModule::Load(const std::string& bundleName, const std::string& assetName, Found found) {
    AssetBundleManager::StartGameRoutine(LoadAndTell(bundleName, assetName, std::move(found)));
}

Routine AssetbundleModule::LoadAndTell(std::string bundleName, std::string assetName, Found found) {
    Own<AssetBundleLoadOperation> load = AssetBundleManager::LoadAssetAsync(bundleName, assetName);
    co_await load->Finished();
    Ref<Object> asset = load->GetAsset<Object>();
    if (!asset) CLog::Error("加载资源失败:" + bundleName + "  AssName:" + assetName);
    found(asset);
}

void AssetbundleModule::LoadCached(const std::string& bundleName, const std::string& assetName, Found found) {
    std::string key = bundleName + assetName;
    if (Ref<Object> known = assets_.Get(key)) return found(known);
    Load(bundleName, assetName, [this, key, found](Ref<Object> asset) {
        assets_[key] = asset;
        found(asset);
    });
}

void AssetbundleModule::SynLoadPrefab(const std::string& path, Callback<void(Ref<SceneObject>)> result,
                                      const std::string& assetName) {
    LoadCached(BundleName(path + ".prefab"), assetName.empty() ? LastPart(path) : assetName,
               [result](Ref<Object> asset) {
                   if (Ref<SceneObject> source = asset.As<SceneObject>()) result(Instantiate(source));
               });
}

Result<Ref<SceneObject>> AssetbundleModule::LoadPrefab(const std::string& path, const std::string& assetName) {
    Result<Ref<SceneObject>> answer;
    LoadCached(BundleName(path + ".prefab"), assetName.empty() ? LastPart(path) : assetName,
               [answer, path](Ref<Object> asset) mutable {
                   if (Ref<SceneObject> source = asset.As<SceneObject>())
                       answer.Complete(Instantiate(source));
                   else
                       answer.Fail("There is no template \"" + path + "\"");
               });
    return answer;
}

Result<std::string> AssetbundleModule::LoadScene(const std::string& sceneName, bool isAdditive,
                                                 Callback<void(float)> cbProgress) {
    Result<std::string> answer;
    AssetBundleManager::StartGameRoutine(LoadLevel(sceneName, isAdditive, std::move(cbProgress), answer));
    return answer;
}

namespace {
Routine Tell(Result<std::string> scene, Callback<void(std::string)> complete) { complete(co_await scene); }
}

void AssetbundleModule::SynLoadScene(const std::string& sceneName, bool isAdditive,
                                     Callback<void(std::string)> complete, Callback<void(float)> cbProgress) {
    AssetBundleManager::StartGameRoutine(
        Tell(LoadScene(sceneName, isAdditive, std::move(cbProgress)), std::move(complete)));
}

Routine AssetbundleModule::LoadLevel(std::string sceneName, bool isAdditive, Callback<void(float)> cbProgress,
                                     Result<std::string> answer) {
    double start = Time().UnscaledTime();
    std::string levelName = LastPart(sceneName);
    Own<AssetBundleLoadOperation> load =
        AssetBundleManager::LoadLevelAsync(BundleName("scene/" + sceneName + ".vessa"), levelName, isAdditive);
    while (!load->IsDone()) {
        co_await EndOfFrame();
        cbProgress(load->Progress());
    }
    if (!load->Finished().Get()) co_return answer.Fail(load->Error());
    cbProgress(1);
    Log("Finished loading scene " + levelName + " in " + ToText(static_cast<float>(Time().UnscaledTime() - start)) +
        " seconds");
    Log("当前场景 " + ActiveSceneName());
    answer.Complete(ActiveSceneName());
}

}

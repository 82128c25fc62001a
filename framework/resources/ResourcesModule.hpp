#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/resources/BundleServices.hpp"
#include "framework/resources/ResLoader.hpp"

namespace GameFramework {

// Loads whole bundles and scenes by the paths that the game's sources have. Handlers are called on a later frame, each
// once. A bundle stays loaded until somebody unloads it by its handle or path.
class ResourcesModule : public GameFrameModule {
public:
    // Set by VersionMondule: which bundles there are.
    std::shared_ptr<IBundleServices> bundleServices;

    // "uiatlas/common.spriteatlas"; a template without its extension: "UI/MainMenu/ArenaUI". The arguments come back with
    // the handle; of several requests the last one's count.
    Own<ResLoader> LoadAsset(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    Own<ResLoader> LoadPrefab(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    // The path has the bundle's extension.
    Own<ResLoader> LoadAssetNoExtName(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    // Does not wait for its turn.
    Own<ResLoader> LoadAssetImmediate(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    // The scene is named by the last part of the path. The handler gets no bundle.
    Own<ResLoader> LoadScene(const std::string& path, LoadAssetCompleteHandler handler, bool isAdditive = false,
                             LoadProgressHandler onProgress = {});

    void UnloadUnusedBundle(Own<ResourcesInfo> info);
    void UnloadUnusedBundle(const std::string& path);
    // Ends the atlas, even if it is in use.
    void UnloadAtlasForce(const std::string& atlasName);
    // But for these paths and the configuration.
    void UnloadAllAssetBundle(std::vector<std::string> keep = {});
    // By the bundle's name; none when it is not loaded.
    Own<ResourcesInfo> GetBundleInfo(const std::string& bundleName) const { return loaded_.Get(bundleName); }
    bool CheckLocalAssetHave(const std::string& bundleName) const {
        return bundleServices && bundleServices->CheckHaveLocalAsset(bundleName);
    }
    // Answers the download's serial id, or -1 when the bundle is on the device.
    int DownloadAsset(const std::string& bundleName, int priority = 0);
    void ChangeDownloadPriority(int serialId, int priority);

    int Priority() const override { return 119; }
    void Init() override;
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

private:
    friend class ResLoader;
    friend class AssetResLoader;
    friend class SceneLoader;
    // This many bundles are opened at a time, and a few more after requests that did not wait for their turn.
    static constexpr int MaxLoadingCount = 100;

    Own<ResLoader> RequestLoader(const std::string& bundlePath, LoadAssetCompleteHandler handler, Values args);
    void StartNextFrame(Own<ResLoader> loader);
    void Enqueue(Own<ResLoader> loader) { waiting_.push_back(std::move(loader)); }
    void Run(ResLoader& loader);
    void OnLoaderStarted() { --freeLoadSlots_; }
    void OnLoaderFinished() { ++freeLoadSlots_; }
    Own<ResourcesInfo> RegisterLoaded(const std::string& bundlePath, Ref<Bundle> bundle);
    void ReleaseInfo(ResourcesInfo& info);
    // Answers the loaders that have gone with their bundles.
    std::vector<Own<ResLoader>> Forget(const std::vector<std::string>& keep);

    OrderedMap<std::string, Own<AssetResLoader>> loaders_;
    OrderedMap<std::string, Own<SceneLoader>> scenes_;
    OrderedMap<std::string, Own<ResourcesInfo>> loaded_;
    std::vector<Own<ResLoader>> new_, waiting_;
    int freeLoadSlots_ = MaxLoadingCount;
    Ref<Component> routineHost_;
};

}

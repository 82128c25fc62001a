#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/resources/BundleServices.hpp"
#include "framework/resources/ResLoader.hpp"

namespace GameFramework {

// Loads whole bundles and scenes by their paths in the game's sources. Handlers are called in a later frame, once each.
// A bundle stays loaded until it is unloaded by its handle or path.
class ResourcesModule : public GameFrameModule {
public:
    // Which bundles there are. Set by VersionMondule.
    std::shared_ptr<IBundleServices> bundleServices;

    // Paths are like "uiatlas/common.spriteatlas", or "UI/MainMenu/ArenaUI" for a template, which has no extension. The
    // handle carries the arguments of the last request.
    Own<ResLoader> LoadAsset(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    Own<ResLoader> LoadPrefab(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    // The path includes the bundle's extension.
    Own<ResLoader> LoadAssetNoExtName(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    // Skips the queue.
    Own<ResLoader> LoadAssetImmediate(const std::string& path, LoadAssetCompleteHandler handler, Values args = {});
    // The scene is named after the last part of the path. The handler gets an empty handle.
    Own<ResLoader> LoadScene(const std::string& path, LoadAssetCompleteHandler handler, bool isAdditive = false,
                             LoadProgressHandler onProgress = {});

    void UnloadUnusedBundle(Own<ResourcesInfo> info);
    void UnloadUnusedBundle(const std::string& path);
    // Closes the atlas even if it is in use.
    void UnloadAtlasForce(const std::string& atlasName);
    // Keeps only these paths and the configuration.
    void UnloadAllAssetBundle(std::vector<std::string> keep = {});
    // Takes the bundle's name. Null if it isn't loaded.
    Own<ResourcesInfo> GetBundleInfo(const std::string& bundleName) const { return loaded_.Get(bundleName); }
    bool CheckLocalAssetHave(const std::string& bundleName) const {
        return bundleServices && bundleServices->CheckHaveLocalAsset(bundleName);
    }
    // Returns the download's serial id, or -1 if the bundle is already on the device.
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
    // How many bundles are opened at a time. Immediate requests may go slightly beyond this.
    static constexpr int MaxLoadingCount = 100;

    Own<ResLoader> RequestLoader(const std::string& bundlePath, LoadAssetCompleteHandler handler, Values args);
    void StartNextFrame(Own<ResLoader> loader);
    void Enqueue(Own<ResLoader> loader) { waiting_.push_back(std::move(loader)); }
    void Run(ResLoader& loader);
    void OnLoaderStarted() { --freeLoadSlots_; }
    void OnLoaderFinished() { ++freeLoadSlots_; }
    Own<ResourcesInfo> RegisterLoaded(const std::string& bundlePath, Ref<Bundle> bundle);
    void ReleaseInfo(ResourcesInfo& info);
    // Drops all loaders except these and returns the dropped ones.
    std::vector<Own<ResLoader>> Forget(const std::vector<std::string>& keep);

    OrderedMap<std::string, Own<AssetResLoader>> loaders_;
    OrderedMap<std::string, Own<SceneLoader>> scenes_;
    OrderedMap<std::string, Own<ResourcesInfo>> loaded_;
    std::vector<Own<ResLoader>> new_, waiting_;
    int freeLoadSlots_ = MaxLoadingCount;
    Ref<Component> routineHost_;
};

}

#include "framework/resources/ResourcesModule.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/CollectionPools.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/resources/DownloadManager.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {
namespace {

// Runs the loaders' routines.
class ResourcesMono : public Component {
    BOOST_DESCRIBE_CLASS(ResourcesMono, (Component), (), (), ())
};

std::string BundleName(const std::string& path) { return ToLower(path) + AppSetting::ExtName; }

}

// ---- Requests

void ResourcesModule::StartNextFrame(Own<ResLoader> loader) {
    if (std::find(new_.begin(), new_.end(), loader) == new_.end()) new_.push_back(std::move(loader));
}

Own<ResLoader> ResourcesModule::RequestLoader(const std::string& bundlePath, LoadAssetCompleteHandler handler,
                                              Values args) {
    Own<AssetResLoader>& loader = loaders_[bundlePath];
    if (!loader) loader = Make<AssetResLoader>(*this, bundlePath);
    if (handler) loader->OnComplete.push_back(std::move(handler));
    loader->Args = std::move(args);
    return loader;
}

Own<ResLoader> ResourcesModule::LoadAssetNoExtName(const std::string& path, LoadAssetCompleteHandler handler,
                                                   Values args) {
    Own<ResLoader> loader = RequestLoader(ToLower(path), std::move(handler), std::move(args));
    StartNextFrame(loader);
    return loader;
}

Own<ResLoader> ResourcesModule::LoadAsset(const std::string& path, LoadAssetCompleteHandler handler, Values args) {
    return LoadAssetNoExtName(path + AppSetting::ExtName, std::move(handler), std::move(args));
}

Own<ResLoader> ResourcesModule::LoadPrefab(const std::string& path, LoadAssetCompleteHandler handler, Values args) {
    return LoadAsset(path + ".prefab", std::move(handler), std::move(args));
}

Own<ResLoader> ResourcesModule::LoadAssetImmediate(const std::string& path, LoadAssetCompleteHandler handler,
                                                   Values args) {
    Own<ResLoader> loader = RequestLoader(BundleName(path), std::move(handler), std::move(args));
    loader->Start(true);
    if (loader->State == LoadState::State_Loading) Run(*loader);
    return loader;
}

Own<ResLoader> ResourcesModule::LoadScene(const std::string& path, LoadAssetCompleteHandler handler, bool isAdditive,
                                          LoadProgressHandler onProgress) {
    std::string name = BundleName("scene/" + path + ".vessa");
    Own<SceneLoader>& loader = scenes_[name];
    if (!loader) loader = Make<SceneLoader>(*this, name);
    if (handler) loader->OnComplete.push_back(std::move(handler));
    if (onProgress) loader->OnProgress.push_back(std::move(onProgress));
    loader->SceneName = path.substr(path.rfind('/') + 1);
    loader->IsAdditive = isAdditive;
    StartNextFrame(loader);
    return loader;
}

void ResourcesModule::Run(ResLoader& loader) { routineHost_->StartRoutine(loader.LoadBundle()); }

void ResourcesModule::Update(float, float) {
    std::vector<Own<ResLoader>>& starting = ListPool<Own<ResLoader>>::Get();
    starting.swap(new_);
    for (const Own<ResLoader>& loader : starting) loader->Start(false);
    ListPool<Own<ResLoader>>::Release(starting);
    while (freeLoadSlots_ > 0 && !waiting_.empty()) {
        Own<ResLoader> loader = waiting_.front();
        waiting_.erase(waiting_.begin());
        if (!loader->isComplete()) Run(*loader);
    }
}

Own<ResourcesInfo> ResourcesModule::RegisterLoaded(const std::string& bundlePath, Ref<Bundle> bundle) {
    return loaded_[bundlePath] = Make<ResourcesInfo>(bundlePath, bundle);
}

// ---- Unloading

void ResourcesModule::ReleaseInfo(ResourcesInfo& info) {
    if (info.IsReleased) return CLog::Warning("卸载资源失败,资源已经被释放了[" + info.bundleName + "]");
    info.Release(true);
    loaded_.Remove(info.bundleName);
}

void ResourcesModule::UnloadUnusedBundle(Own<ResourcesInfo> info) {
    if (!info) return;
    CLog::Log(LogTAG::AssetBundles, "准备卸载资源：[" + info->bundleName + "]");
    ReleaseInfo(*info);
}

void ResourcesModule::UnloadUnusedBundle(const std::string& path) {
    Own<ResourcesInfo> info = GetBundleInfo(BundleName(path));
    if (!info) CLog::Warning("卸载资源失败，未找到资源：[" + BundleName(path) + "]");
    UnloadUnusedBundle(info);
}

void ResourcesModule::UnloadAtlasForce(const std::string& atlasName) {
    std::string name = BundleName(AppSetting::UIAtlasDir + atlasName + ".spriteatlas");
    Own<ResourcesInfo> info = GetBundleInfo(name);
    if (!info) CLog::Warning("图集资源未通过ResourcesModule加载，跳过此步骤");
    UnloadUnusedBundle(info);
    AssetBundleManager::ForceUnload(name);
}

void ResourcesModule::UnloadAllAssetBundle(std::vector<std::string> keep) {
    CLog::Log(LogTAG::AssetBundles, "ResourcesModule:开始卸载所有资源");
    keep.push_back("data/config");
    std::vector<std::string> kept;
    for (const std::string& path : keep) {
        std::string name = BundleName(path);
        bool repeated = std::find(kept.begin(), kept.end(), name) != kept.end();
        CLog::Log(LogTAG::AssetBundles,
                  (repeated ? "ResourcesModule:资源重复[" : "ResourcesModule:保留资源[") + name + "]");
        if (!repeated) kept.push_back(name);
    }
    CLog::Log(LogTAG::AssetBundles,
              Format("ResourcesModule：开始卸载资源异常，_loaderCache个数[{0}]和_loadedAssetBundle个数[{1}]",
                     static_cast<int>(loaders_.Count()), static_cast<int>(loaded_.Count())));
    std::vector<Own<ResLoader>> gone = Forget(kept);
    AssetBundleManager::UnloadAllExcept(kept);
    for (const Own<ResLoader>& loader : gone) loader->TellNothing();
}

// Handles that are still held become empty and release nothing.
std::vector<Own<ResLoader>> ResourcesModule::Forget(const std::vector<std::string>& keep) {
    auto staysLoaded = [&](const Own<ResLoader>& loader) {
        return loader->isComplete() && std::find(keep.begin(), keep.end(), loader->BundlePath) != keep.end();
    };
    if (routineHost_) routineHost_->StopAllRoutines();
    std::erase_if(new_, std::not_fn(staysLoaded));
    waiting_.clear();
    freeLoadSlots_ = MaxLoadingCount;
    std::vector<Own<ResLoader>> gone;
    for (const auto& [name, loader] : loaders_)
        if (!staysLoaded(loader)) gone.push_back(loader);
    for (const Own<ResLoader>& loader : gone) {
        loaders_.Remove(loader->BundlePath);
        loaded_.Remove(loader->BundlePath);
    }
    for (const auto& [name, loader] : std::exchange(scenes_, {})) gone.push_back(loader);
    for (const Own<ResLoader>& loader : gone) loader->Forget();
    return gone;
}

// ---- Downloads

int ResourcesModule::DownloadAsset(const std::string& bundleName, int priority) {
    if (CheckLocalAssetHave(bundleName)) {
        CLog::Log(LogTAG::AssetBundles, "不进行资源下载-因为资源已经存在与本地=" + bundleName);
        return -1;
    }
    BundleAssetInfo info =
        bundleServices ? bundleServices->GetAssetBundleInfo(bundleName) : BundleAssetInfo{bundleName};
    Ref<DownloadManager> downloads = DownloadManager::Instance();
    int waiting = downloads->HaveDownTask(info.RemoteURL);
    if (waiting == -1) return downloads->AddDownload(info.LocalPath, info.RemoteURL);
    ChangeDownloadPriority(waiting, priority);
    CLog::Log(LogTAG::AssetBundles, "资源已经在等待下载中" + bundleName);
    return waiting;
}

void ResourcesModule::ChangeDownloadPriority(int serialId, int priority) {
    DownloadManager::Instance()->ChangeDownTaskPriority(serialId, priority);
}

// ---- Module

void ResourcesModule::Init() {
    if (!IsInit) routineHost_ = KeptComponent<ResourcesMono>("ResourcesMono");
    FinishInit();
}

void ResourcesModule::Shutdown() {
    IsInit = false;
    Forget({});
    if (routineHost_) Destroy(&routineHost_->Node());
}

}

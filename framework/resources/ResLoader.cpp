#include "framework/resources/ResLoader.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/resources/ResourcesModule.hpp"

namespace GameFramework {

void ResLoader::Finish(Own<ResourcesInfo> info) {
    struct GiveTurn {
        ResourcesModule& module;
        ~GiveTurn() { module.OnLoaderFinished(); }
    } giveTurn{Module};
    if (info) info->Args = Args;
    auto handlers = std::exchange(OnComplete, {});
    OnProgress.Clear();
    handlers(info);
}

void ResLoader::Forget() {
    State = LoadState::State_None;
    std::exchange(OnComplete, {})(nullptr);
}

void AssetResLoader::Start(bool immediate) {
    if (State == LoadState::State_Complete) return Finish(info_);
    if (State == LoadState::State_Loading) return;
    State = LoadState::State_Loading;
    if (!immediate) Module.Enqueue(Own<ResLoader>(this));
}

// A request in a hurry may find the loader in the queue: it opens once.
Routine AssetResLoader::LoadBundle() {
    if (std::exchange(opens_, true)) co_return;
    Own<AssetBundleLoadOperation> load = AssetBundleManager::LoadAssetBundleAsync(BundlePath);
    if (!co_await load->Finished()) LogError("加载资源发生错误" + load->Error());
    if (State == LoadState::State_Loading) Complete(load->GetAssetBundle());
}

void AssetResLoader::Complete(Ref<Bundle> bundle) {
    opens_ = false;
    if (!bundle) {
        // An empty handle, which nobody keeps, so that the next request tries again.
        State = LoadState::State_None;
        LogWarning("Cant load AB : " + BundlePath);
        return Finish(Make<ResourcesInfo>(BundlePath, nullptr));
    }
    State = LoadState::State_Complete;
    CLog::Log(LogTAG::AssetBundles,
              Format("LoadrID [{0}] 加载完成，创建ResourcesInfo [{1}] ", BundlePath, bundle->Name()));
    info_ = Module.RegisterLoaded(BundlePath, bundle);
    info_->onUnloaded = {this, &AssetResLoader::OnUnloaded};
    Finish(info_);
}

void AssetResLoader::OnUnloaded(ResourcesInfo&) {
    info_ = nullptr;
    State = LoadState::State_None;
    AssetBundleManager::UnloadAssetBundle(BundlePath);
}

void AssetResLoader::Forget() {
    if (info_) info_->Release(false);
    info_ = nullptr;
    opens_ = false;
    ResLoader::Forget();
}

void SceneLoader::Start(bool) {
    State = LoadState::State_Loading;
    Module.Enqueue(Own<ResLoader>(this));
}

Routine SceneLoader::LoadBundle() {
    double start = Time().UnscaledTime();
    Own<AssetBundleLoadOperation> load = AssetBundleManager::LoadLevelAsync(BundlePath, SceneName, IsAdditive);
    while (!load->IsDone()) {
        co_await EndOfFrame();
        OnProgress(load->Progress());
    }
    OnProgress(1);
    if (load->Finished().Get()) {
        State = LoadState::State_Complete;
        Log("Finished loading scene " + SceneName + " in " + ToText(static_cast<float>(Time().UnscaledTime() - start)) +
            " seconds");
        Log("当前场景 " + ActiveSceneName());
    } else {
        State = LoadState::State_Error;
        LogWarning("Cant load AB : " + BundlePath);
    }
    Finish(nullptr);
}

}

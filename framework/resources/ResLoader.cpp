#include "framework/resources/ResLoader.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/resources/ResourcesModule.hpp"

namespace GameFramework {

template<class Handler, class Value>
void ResLoader::CallEach(std::vector<Handler> handlers, const Value& value) const {
    for (const Handler& handler : handlers) Guarded("Whoever loads " + BundlePath, [&] { handler(value); });
}

void ResLoader::Tell(Own<ResourcesInfo> info) {
    info->Args = Args;
    OnProgress.clear();
    CallEach(std::exchange(OnComplete, {}), info);
}

void AssetResLoader::Start(bool immediate) {
    if (State == LoadState::State_Complete) return Tell(info_);
    if (State == LoadState::State_Loading) return;
    State = LoadState::State_Loading;
    if (!immediate) Module.Enqueue(Own<ResLoader>(this));
}

// An immediate request may find the loader already in the queue, but the bundle is only opened once.
Routine AssetResLoader::LoadBundle() {
    if (std::exchange(opens_, true)) co_return;
    Module.OnLoaderStarted();
    Own<AssetBundleLoadOperation> load = AssetBundleManager::LoadAssetBundleAsync(BundlePath);
    if (!co_await load->Finished()) LogError("加载资源发生错误" + load->Error());
    Ref<Bundle> bundle = load->GetAssetBundle();
    // Loaded in the background, so that nobody has to wait for it later.
    if (bundle) co_await bundle->LoadLater(bundle->MainAsset());
    Complete(bundle);
}

void AssetResLoader::Complete(Ref<Bundle> bundle) {
    opens_ = false;
    Module.OnLoaderFinished();
    if (!bundle) {
        // An empty handle that isn't cached, so that the next request tries again.
        State = LoadState::State_None;
        LogWarning("Cant load AB : " + BundlePath);
        return TellNothing();
    }
    State = LoadState::State_Complete;
    CLog::Log(LogTAG::AssetBundles,
              Format("LoadrID [{0}] 加载完成，创建ResourcesInfo [{1}] ", BundlePath, bundle->Name()));
    info_ = Module.RegisterLoaded(BundlePath, bundle);
    info_->onUnloaded = {this, &AssetResLoader::OnUnloaded};
    Tell(info_);
}

void AssetResLoader::OnUnloaded(ResourcesInfo&) {
    info_ = nullptr;
    State = LoadState::State_None;
    AssetBundleManager::UnloadAssetBundle(BundlePath);
}

void AssetResLoader::Forget() {
    if (info_) info_->Release(false);
    info_ = nullptr;
    ResLoader::Forget();
}

void SceneLoader::Start(bool) {
    State = LoadState::State_Loading;
    Module.Enqueue(Own<ResLoader>(this));
}

Routine SceneLoader::LoadBundle() {
    Module.OnLoaderStarted();
    double start = Time().UnscaledTime();
    Own<AssetBundleLoadOperation> load = AssetBundleManager::LoadLevelAsync(BundlePath, SceneName, IsAdditive);
    while (!load->IsDone()) {
        co_await EndOfFrame();
        CallEach(OnProgress, load->Progress());
    }
    CallEach(OnProgress, 1.0f);
    if (load->Finished().Get()) {
        State = LoadState::State_Complete;
        Log("Finished loading scene " + SceneName + " in " + ToText(static_cast<float>(Time().UnscaledTime() - start)) +
            " seconds");
        Log("当前场景 " + ActiveSceneName());
    } else {
        State = LoadState::State_Error;
        LogWarning("Cant load AB : " + BundlePath);
    }
    Module.OnLoaderFinished();
    TellNothing();
}

}

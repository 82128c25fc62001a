#include "framework/resources/AssetBundleManager.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/storage/AppSetting.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

template<class... Args>
void LogDetail(const Args&... parts) {
    CLog::Log(LogTAG::AssetBundlesDetailed, (std::string() + ... + parts));
}

Routine CloseOnceOpen(Loading<Ref<Bundle>> opening) {
    if (Ref<Bundle> bundle = co_await opening) bundle->Unload();
}

// Closes bundles whose users left while they were being opened. Outlives the games.
RoutineHost& Closer() {
    static RoutineHost& host = *new RoutineHost;
    return host;
}

}

float AssetBundleLoadOperation::Progress() const {
    if (IsDone()) return 1;
    return scene_ ? scene_->Progress() : 0;
}

void AssetBundleManager::Initialize() {
    if (instance_) return;
    Ref<SceneObject> object = NewObject("AssetBundleManager");
    TheWorld().Keep(object);
    instance_ = object->Add<AssetBundleManager>();
}

void AssetBundleManager::Shutdown() {
    if (!instance_) return;
    for (auto& [name, bundle] : instance_->bundles_) Close(bundle);
    CloseAutoUnLoadAssetBundle = false;
    DestroyNow(&instance_->Node());
}

void AssetBundleManager::StartGameRoutine(Routine routine) {
    if (instance_)
        instance_->StartRoutine(std::move(routine));
    else
        LogError("Something is loaded while no game is running");
}

// ---- Requests

Own<AssetBundleLoadOperation> AssetBundleManager::LoadManifest(const std::string& name) {
    ForceUnload(name);
    instance_->manifest_ = nullptr;
    return instance_->Load(name, Then::LoadAsset, "AssetBundleManifest");
}

Own<AssetBundleLoadOperation> AssetBundleManager::LoadAssetBundleAsync(const std::string& name) {
    CLog::Log(LogTAG::AssetBundles, "Loading " + name + " bundle");
    return instance_->Load(name, Then::Nothing);
}

Own<AssetBundleLoadOperation> AssetBundleManager::LoadAssetAsync(const std::string& bundleName,
                                                                 const std::string& assetName) {
    return instance_->Load(bundleName, Then::LoadAsset, assetName);
}

Own<AssetBundleLoadOperation> AssetBundleManager::LoadLevelAsync(const std::string& bundleName,
                                                                 const std::string& levelName, bool isAdditive) {
    CLog::Log("Loading " + levelName + " from " + bundleName + " bundle");
    return instance_->Load(bundleName, isAdditive ? Then::AddScene : Then::LoadScene, levelName);
}

Own<AssetBundleLoadOperation> AssetBundleManager::Load(const std::string& name, Then then, const std::string& asset) {
    Operation operation = Make<AssetBundleLoadOperation>();
    operation->name_ = RemapVariantName(name);
    bool isManifest = name == AppSetting::ReruRizaName();
    LogDetail("Loading Asset Bundle ", isManifest ? "Manifest: " : ": ", operation->name_);
    operations_.push_back(operation);
    if (isManifest || manifest_) {
        Request(operation->name_);
        StartRoutine(Run(operation, then, asset));
    } else {
        operations_.pop_back();
        operation->error_ = "Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()";
        LogError(operation->error_);
        operation->finished_.Complete(false);
    }
    return operation;
}

Routine AssetBundleManager::Run(Operation operation, Then then, std::string asset) {
    const std::string name = operation->name_;
    auto settled = [names = WithDependencies(name)] {
        return std::ranges::none_of(names, [](auto& each) { return GetAssetBundleWWW(each).has_value(); });
    };
    // Never completes within the call.
    co_await NextFrame();
    co_await Until(settled);
    if (operation->IsDone()) co_return; // all bundles were unloaded meanwhile
    LoadedAssetBundle loaded = bundles_.Get(name);
    if (!loaded.bundle) co_return Fail(*operation, loaded.error);

    operation->bundle_ = loaded.bundle;
    if (then == Then::LoadAsset) {
        Loading<Ref<Object>> loading = loaded.bundle->LoadLater<Object>(asset);
        operation->asset_ = co_await loading;
        if (operation->IsDone()) co_return;
        if (!operation->asset_) co_return Fail(*operation, Format("The bundle {0} has no asset {1}", name, asset));
        if (Ref<BundleManifest> manifest = operation->asset_.As<BundleManifest>()) manifest_ = manifest;
    } else if (then != Then::Nothing) {
        SceneMode mode = then == Then::AddScene ? SceneMode::Additive : SceneMode::Single;
        operation->scene_ = engine::LoadScene(asset, mode, loaded.bundle);
        co_await Until([operation] { return operation->scene_->Done(); });
        if (operation->IsDone()) co_return;
        if (operation->scene_->Failed())
            co_return Fail(*operation, Format("The bundle {0} has no scene {1}", name, asset));
    }
    std::erase(operations_, operation);
    operation->finished_.Complete(true);
}

void AssetBundleManager::Fail(AssetBundleLoadOperation& operation, const std::string& error) {
    LogError(error);
    End(operation, error);
}

void AssetBundleManager::End(AssetBundleLoadOperation& operation, const std::string& error) {
    operation.error_ = error;
    GiveBack(operation.name_);
    operation.finished_.Complete(false);
    std::erase_if(operations_, [&](const Operation& each) { return each.Get() == &operation; });
}

// ---- Uses

std::vector<std::string> AssetBundleManager::WithDependencies(const std::string& name) const {
    std::vector<std::string> names;
    if (manifest_)
        for (const std::string& each : manifest_->AllDependencies(name)) names.push_back(RemapVariantName(each));
    names.push_back(name);
    return names;
}

std::optional<Loading<Ref<Bundle>>> AssetBundleManager::GetAssetBundleWWW(const std::string& name) {
    return instance_ ? instance_->bundles_.Get(name).opening : std::nullopt;
}

void AssetBundleManager::Request(const std::string& name) {
    for (const std::string& each : WithDependencies(name)) {
        if (each != name) LogDetail("加载资源包[", name, "]的依赖资源[", each, "]");
        LoadedAssetBundle& bundle = bundles_[each];
        ++bundle.references;
        LogDetail(each, each == name ? "引用计数+1=" : "依赖引用计数+1=", std::to_string(bundle.references));
        if (!bundle.bundle && !bundle.opening) Open(each);
    }
    ++bundles_[name].uses;
}

void AssetBundleManager::GiveBack(const std::string& name) {
    LoadedAssetBundle* own = bundles_.Find(name);
    if (!own || own->uses == 0) return;
    --own->uses;
    for (const std::string& each : WithDependencies(name)) {
        LoadedAssetBundle* bundle = bundles_.Find(each);
        if (bundle && bundle->references > 0 && --bundle->references == 0) bundle->untilUnload = AssetUnloadinterval;
    }
}

Ref<Object> AssetBundleManager::UseLoadedAsset(const std::string& bundleName, const std::string& assetName) {
    if (!instance_) return nullptr;
    const std::string name = instance_->RemapVariantName(bundleName);
    for (const std::string& each : instance_->WithDependencies(name))
        if (!instance_->bundles_.Get(each).bundle) return nullptr;
    Ref<Object> asset = instance_->bundles_.Get(name).bundle->Loaded(assetName);
    if (asset) instance_->Request(name);
    return asset;
}

void AssetBundleManager::UnloadAssetBundle(const std::string& name) {
    if (instance_ && !CloseAutoUnLoadAssetBundle) instance_->GiveBack(instance_->RemapVariantName(name));
}

// ---- Opening and closing

void AssetBundleManager::Open(const std::string& name) {
    LoadedAssetBundle& bundle = bundles_[name];
    bundle.error.clear();
    auto services = GameFrameEntry::GetModule<ResourcesModule>().bundleServices;
    BundleAssetInfo info = services ? services->GetAssetBundleInfo(name) : BundleAssetInfo{name};
    std::uint64_t offset = info.IsEncrypAB ? AppSetting::BundleOffset : 0;
    if (info.LocalPath.empty()) {
        bundle.error = Format("[{0}]本地资源未找到 offset={1}", name, static_cast<std::int64_t>(offset));
        return CLog::Warning(bundle.error);
    }
    bundle.opening = OpenBundle(info.LocalPath, offset);
    StartRoutine(WaitForOpen(name, *bundle.opening));
}

Routine AssetBundleManager::WaitForOpen(std::string name, Loading<Ref<Bundle>> opening) {
    Ref<Bundle> opened = co_await opening;
    LoadedAssetBundle* bundle = bundles_.Find(name);
    if (!bundle || !bundle->opening || bundle->opening->ProgressCell() != opening.ProgressCell())
        co_return; // closed meanwhile
    LogDetail("资源包：", name, "加载WWW下载完成");
    bundle->opening.reset();
    bundle->bundle = opened;
    bundle->spawnTime = Time().UnscaledTime();
    if (!opened) bundle->error = Format("{0} is not a valid asset bundle.", name);
}

void AssetBundleManager::Close(LoadedAssetBundle& bundle) {
    if (bundle.bundle) bundle.bundle->Unload();
    if (bundle.opening) Closer().StartRoutine(CloseOnceOpen(*std::exchange(bundle.opening, {})));
}

void AssetBundleManager::OnUpdate() {
    std::vector<std::string> unused;
    for (auto& [name, bundle] : bundles_) {
        if (bundle.references > 0 || bundle.opening) continue;
        bundle.untilUnload -= Time().DeltaTime();
        if (bundle.untilUnload <= 0 || !bundle.bundle) unused.push_back(name);
    }
    for (const std::string& name : unused) {
        Close(*bundles_.Find(name));
        bundles_.Remove(name);
        LogDetail(name, " has been unloaded successfully");
    }
}

void AssetBundleManager::ForceUnload(const std::string& name) {
    if (!instance_) return;
    if (LoadedAssetBundle* bundle = instance_->bundles_.Find(instance_->RemapVariantName(name))) Close(*bundle);
}

void AssetBundleManager::UnloadAllExcept(std::vector<std::string> keep) {
    AssetBundleManager& self = *instance_;
    for (const Operation& operation : std::vector(self.operations_)) self.End(*operation, "All bundles were unloaded");
    keep.push_back(AppSetting::ReruRizaName());
    for (std::string& name : keep) name = self.RemapVariantName(name);
    for (const std::string& name : self.bundles_.Keys())
        if (std::ranges::find(keep, name) == keep.end())
            while (self.bundles_.Find(name)->uses > 0) self.GiveBack(name);
    std::vector<std::string> kept;
    for (const std::string& name : keep)
        for (std::string& each : self.WithDependencies(name)) kept.push_back(std::move(each));
    for (const std::string& name : self.bundles_.Keys())
        if (std::ranges::find(kept, name) == kept.end()) {
            Close(*self.bundles_.Find(name));
            self.bundles_.Remove(name);
        }
}

// Among a bundle's variants, such as "name.hd" and "name.sd", picks the one that comes first in ActiveVariants.
std::string AssetBundleManager::RemapVariantName(const std::string& name) const {
    if (!manifest_ || manifest_->BundlesWithVariant().empty()) return name;
    auto part = [](const std::string& bundle, std::size_t index) {
        std::vector<std::string> parts = Split(bundle, ".");
        return index < parts.size() ? parts[index] : std::string();
    };
    auto best = ActiveVariants.end();
    const std::string* chosen = nullptr;
    for (const std::string& each : manifest_->BundlesWithVariant()) {
        if (part(each, 0) != part(name, 0)) continue;
        auto rank = std::find(ActiveVariants.begin(), ActiveVariants.end(), part(each, 1));
        if (chosen && rank >= best) continue;
        best = rank;
        chosen = &each;
    }
    if (chosen && best == ActiveVariants.end())
        LogWarning("Ambigious asset bundle variant chosen because there was no matching active variant: " + *chosen);
    return chosen ? *chosen : name;
}

DebugReport AssetBundleManager::GetDebugReport() {
    DebugReport report;
    report.FrameCount = static_cast<int>(Time().FrameCount());
    if (!instance_) return report;
    for (const auto& [name, bundle] : instance_->bundles_) {
        if (!bundle.bundle) continue;
        DebugProviderInfo info{name, 0, ToText(static_cast<float>(bundle.spawnTime)), bundle.references};
        for (const std::string& each : instance_->WithDependencies(name)) {
            if (each == name) continue;
            LoadedAssetBundle dependency = instance_->bundles_.Get(each);
            info.DependBundleInfos.push_back({each, dependency.references, dependency.bundle ? 0 : DependBundle::Fail});
        }
        info.DependCount = static_cast<int>(info.DependBundleInfos.size());
        report.ProviderInfos.push_back(std::move(info));
    }
    report.BundleCount = static_cast<int>(report.ProviderInfos.size());
    return report;
}

}

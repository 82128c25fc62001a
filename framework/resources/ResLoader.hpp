#pragma once
#include "framework/resources/AssetBundleLoadOperation.hpp"
#include "framework/resources/ResourcesInfo.hpp"

namespace GameFramework {

class ResourcesModule;

// Gets the loaded bundle. A load that failed or was cut short gives an empty handle, as does a scene, but never null.
using LoadAssetCompleteHandler = Callback<void(Own<ResourcesInfo>)>;
using LoadProgressHandler = Callback<void(float)>;

enum class LoadState { State_None, State_Loading, State_Error, State_Complete };

// Loads one bundle or scene for ResourcesModule, whenever it is requested.
class ResLoader : public Counted {
public:
    ResLoader(ResourcesModule& module, std::string bundlePath) : Module(module), BundlePath(std::move(bundlePath)) {}

    ResourcesModule& Module;
    const std::string BundlePath;
    LoadState State = LoadState::State_None;
    Values Args;
    std::vector<LoadAssetCompleteHandler> OnComplete;
    std::vector<LoadProgressHandler> OnProgress;

    // Responds at once if the bundle is already loaded. Otherwise queues the loader, unless immediate.
    virtual void Start(bool immediate) = 0;
    virtual Routine LoadBundle() = 0;
    // All bundles were closed without being released.
    virtual void Forget() { State = LoadState::State_None; }
    // Calls everyone who is waiting, once each. An exception in one handler doesn't stop the others.
    void Tell(Own<ResourcesInfo> info);
    // For requests that can't get a bundle.
    void TellNothing() { Tell(Make<ResourcesInfo>(BundlePath, nullptr)); }
    bool isComplete() const { return State == LoadState::State_Error || State == LoadState::State_Complete; }

protected:
    // If one handler throws, the others are still called.
    template<class Handler, class Value>
    void CallEach(std::vector<Handler> handlers, const Value& value) const;
};

class AssetResLoader : public ResLoader {
public:
    using ResLoader::ResLoader;
    void Start(bool immediate) override;
    Routine LoadBundle() override;
    void Forget() override;

private:
    void Complete(Ref<Bundle> bundle);
    void OnUnloaded(ResourcesInfo& info);
    Own<ResourcesInfo> info_;
    bool opens_ = false;
};

class SceneLoader : public ResLoader {
public:
    using ResLoader::ResLoader;
    std::string SceneName;
    bool IsAdditive = false;

    void Start(bool immediate) override;
    Routine LoadBundle() override;
};

}

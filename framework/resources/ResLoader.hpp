#pragma once
#include "framework/resources/AssetBundleLoadOperation.hpp"
#include "framework/resources/ResourcesInfo.hpp"

namespace GameFramework {

class ResourcesModule;

// With the loaded bundle. Scenes and requests that could not be made give none.
using LoadAssetCompleteHandler = Callback<void(Own<ResourcesInfo>)>;
using LoadProgressHandler = Callback<void(float)>;

enum class LoadState { State_None, State_Loading, State_Error, State_Complete };

// Loads one bundle or scene for ResourcesModule, as often as somebody asks for it.
class ResLoader : public Counted {
public:
    ResLoader(ResourcesModule& module, std::string bundlePath) : Module(module), BundlePath(std::move(bundlePath)) {}

    ResourcesModule& Module;
    const std::string BundlePath;
    LoadState State = LoadState::State_None;
    Values Args;
    Event<void(Own<ResourcesInfo>)> OnComplete;
    Event<void(float)> OnProgress;

    // Answers at once what is loaded already, else waits for its turn, unless it is in a hurry.
    virtual void Start(bool immediate) = 0;
    virtual Routine LoadBundle() = 0;
    // All bundles are gone without having been given back; whoever waits gets nothing.
    virtual void Forget();
    bool isComplete() const { return State == LoadState::State_Error || State == LoadState::State_Complete; }

protected:
    // Tells those who wait; whatever they do, the next loader gets its turn.
    void Finish(Own<ResourcesInfo> info);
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

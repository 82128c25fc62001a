#pragma once
#include "framework/resources/AssetBundleLoadOperation.hpp"
#include "framework/resources/ResourcesInfo.hpp"

namespace GameFramework {

class ResourcesModule;

// With the loaded bundle. A load that failed or was cut short gives an empty handle, as does a scene; never none.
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
    std::vector<LoadAssetCompleteHandler> OnComplete;
    std::vector<LoadProgressHandler> OnProgress;

    // Answers at once what is loaded already, else waits for its turn, unless it is in a hurry.
    virtual void Start(bool immediate) = 0;
    virtual Routine LoadBundle() = 0;
    // All bundles are gone without having been given back.
    virtual void Forget() { State = LoadState::State_None; }
    // Calls those who wait, each once. An error of one does not stop the others.
    void Tell(Own<ResourcesInfo> info);
    // For those whom no bundle can be given.
    void TellNothing() { Tell(Make<ResourcesInfo>(BundlePath, nullptr)); }
    bool isComplete() const { return State == LoadState::State_Error || State == LoadState::State_Complete; }

protected:
    // Whatever one of them does, the others are called.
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

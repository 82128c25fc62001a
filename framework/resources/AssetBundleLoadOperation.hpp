#pragma once
#include "engine/assets/Scenes.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A bundle being loaded, with an asset or scene from it if one was requested.
//
//     Own<AssetBundleLoadOperation> load = AssetBundleManager::LoadAssetAsync(bundle, "Castle");
//     if (co_await load->Finished()) Show(load->GetAsset<Mesh>());
class AssetBundleLoadOperation : public Counted {
public:
    bool IsDone() const { return finished_.Done(); }
    // 0 to 1; 1 only when done.
    float Progress() const;
    // False if loading failed; Error then says why.
    const Result<bool>& Finished() const { return finished_; }
    const std::string& Error() const { return error_; }

    Ref<Bundle> GetAssetBundle() const { return bundle_; }
    // Null if the bundle has no such asset, or it is of another class.
    template<class T>
    Ref<T> GetAsset() const {
        return asset_.As<T>();
    }

private:
    friend class AssetBundleManager;
    std::string name_, error_;
    Ref<Bundle> bundle_;
    Ref<Object> asset_;
    Own<SceneLoading> scene_;
    Result<bool> finished_;
};

}

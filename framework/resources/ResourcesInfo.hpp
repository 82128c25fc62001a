#pragma once
#include "engine/assets/Bundle.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A loaded bundle in the hands of those who asked for it. All of them share one handle, so who releases it takes it from
// all. An empty one, which a failed load gives, answers none to everything.
//
//     GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab("Model/Castle", [](Own<ResourcesInfo> info) {
//         Ref<SceneObject> castle = info->Instantiate(position, Quat());
//     });
class ResourcesInfo : public Counted {
public:
    ResourcesInfo(std::string name, Ref<Bundle> bundle) : bundleName(std::move(name)), MyAssetBundle(bundle) {}

    const std::string bundleName;
    Ref<Bundle> MyAssetBundle;
    // What the last request for this bundle gave along.
    Values Args;
    bool IsReleased = false;
    bool isReady() const { return MyAssetBundle.Exists(); }
    Callback<void(ResourcesInfo&)> onUnloaded;

    // The bundle's first asset.
    Ref<Object> mainObject();
    // A copy of the main object; none when that is no template.
    Ref<SceneObject> Instantiate(bool active = true, Ref<SceneObject> parent = nullptr);
    Ref<SceneObject> Instantiate(Vec3 position, const Quat& rotation, bool active = true);
    // The main texture as one picture, which lasts as long as the bundle.
    Ref<Sprite> LoadSprite(float pivotX = 0.5f, float pivotY = 0.5f);
    // A texture with the pixels of one sprite of the main atlas; the same.
    Ref<Texture> LoadTextureForAtlas(std::string_view spriteName);
    template<class T>
    Ref<T> LoadAsset(std::string_view name) const {
        return MyAssetBundle ? MyAssetBundle->Load<T>(name) : nullptr;
    }

    // The argument at this place; the default of T when there is none. Raises Error for one of another type.
    template<class T>
    T GetArg(std::size_t index) const {
        return ValueAt<T>(Args, index);
    }
    // The first argument of this type.
    template<class T>
    T GetArg() const {
        return FirstOf<T>(Args);
    }

    void Release(bool notify);

private:
    Ref<Object> mainObject_;
};

}

#pragma once
#include "engine/assets/Bundle.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The handle of a loaded bundle. Everybody who requests the bundle shares it, so releasing it affects them all. A
// failed load gives an empty handle, which returns null for everything.
//
//     GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab("Model/Castle", [](Own<ResourcesInfo> info) {
//         Ref<SceneObject> castle = info->Instantiate(position, Quat());
//     });
class ResourcesInfo : public Counted {
public:
    ResourcesInfo(std::string name, Ref<Bundle> bundle) : bundleName(std::move(name)), MyAssetBundle(bundle) {}

    const std::string bundleName;
    Ref<Bundle> MyAssetBundle;
    // The arguments of the last request for this bundle.
    Values Args;
    bool IsReleased = false;
    bool isReady() const { return MyAssetBundle.Exists(); }
    Callback<void(ResourcesInfo&)> onUnloaded;

    // The bundle's first asset.
    Ref<Object> mainObject();
    // A copy of the main object, or null if that isn't a template.
    Ref<SceneObject> Instantiate(bool active = true, Ref<SceneObject> parent = nullptr);
    Ref<SceneObject> Instantiate(Vec3 position, const Quat& rotation, bool active = true);
    // The whole main texture as a sprite, which lasts as long as the bundle.
    Ref<Sprite> LoadSprite(float pivotX = 0.5f, float pivotY = 0.5f);
    // A texture with the pixels of one sprite from the main atlas. It lasts as long as the bundle, too.
    Ref<Texture> LoadTextureForAtlas(std::string_view spriteName);
    template<class T>
    Ref<T> LoadAsset(std::string_view name) const {
        return MyAssetBundle ? MyAssetBundle->Load<T>(name) : nullptr;
    }

    // The argument at this index, or T's default if there is none. Throws Error if ValueAt doesn't accept its type.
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

#include "framework/resources/ResourcesInfo.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

Ref<Object> ResourcesInfo::mainObject() {
    if (mainObject_) return mainObject_;
    if (!MyAssetBundle) {
        CLog::Log(LogTAG::AssetBundles, "LoadrID" + bundleName + "异常");
        return nullptr;
    }
    return mainObject_ = MyAssetBundle->Load(MyAssetBundle->MainAsset());
}

Ref<SceneObject> ResourcesInfo::Instantiate(bool active, Ref<SceneObject> parent) {
    Ref<SceneObject> source = mainObject().As<SceneObject>();
    if (!source) return nullptr;
    Ref<SceneObject> copy = engine::Instantiate(source, parent);
    if (copy) copy->SetActive(active);
    return copy;
}

Ref<SceneObject> ResourcesInfo::Instantiate(Vec3 position, const Quat& rotation, bool active) {
    Ref<SceneObject> source = mainObject().As<SceneObject>();
    if (!source) return nullptr;
    Ref<SceneObject> copy = engine::Instantiate(source, position, rotation);
    if (copy) copy->SetActive(active);
    return copy;
}

Ref<Sprite> ResourcesInfo::LoadSprite(float pivotX, float pivotY) {
    Ref<Texture> texture = mainObject().As<Texture>();
    if (!texture) return nullptr;
    Rect whole{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    return MyAssetBundle->Derived(Format("sprite at {0},{1}", pivotX, pivotY), [&] {
        return Ref<Sprite>(new Sprite(texture->Name(), texture, whole, {pivotX, pivotY}));
    });
}

Ref<Texture> ResourcesInfo::LoadTextureForAtlas(std::string_view spriteName) {
    Ref<Atlas> atlas = mainObject().As<Atlas>();
    Ref<Sprite> sprite = atlas ? atlas->Find(spriteName) : nullptr;
    if (!sprite) return nullptr;
    return MyAssetBundle->Derived("picture of " + sprite->Name(), [&] { return CopyPicture(*sprite); });
}

void ResourcesInfo::Release(bool notify) {
    IsReleased = true;
    Args.clear();
    mainObject_ = nullptr;
    MyAssetBundle = nullptr;
    auto unloaded = std::exchange(onUnloaded, {});
    if (notify) unloaded(*this);
}

}

#include "framework/resources/ResourcesInfo.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

Ref<Object> ResourcesInfo::mainObject() {
    if (mainObject_) return mainObject_;
    if (!MyAssetBundle) {
        CLog::Log(LogTAG::AssetBundles, "LoadrID" + bundleName + "异常");
        return nullptr;
    }
    std::vector<std::string> names = MyAssetBundle->AssetNames();
    return mainObject_ = names.empty() ? nullptr : MyAssetBundle->Load(names[0]);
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
    if (sprite_) return sprite_;
    Ref<Texture> texture = mainObject().As<Texture>();
    if (!texture) return nullptr;
    Rect whole{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    return sprite_ = new Sprite(texture->Name(), texture, whole, {pivotX, pivotY});
}

Ref<Texture> ResourcesInfo::LoadTextureForAtlas(std::string_view spriteName) {
    if (texture_) return texture_;
    Ref<Atlas> atlas = mainObject().As<Atlas>();
    Ref<Sprite> sprite = atlas ? atlas->Find(spriteName) : nullptr;
    return texture_ = sprite ? CopyPicture(*sprite) : nullptr;
}

void ResourcesInfo::Release(bool notify) {
    IsReleased = true;
    Args.clear();
    Destroy(sprite_);
    Destroy(texture_);
    mainObject_ = nullptr;
    MyAssetBundle = nullptr;
    auto unloaded = std::exchange(onUnloaded, {});
    if (notify) unloaded(*this);
}

}

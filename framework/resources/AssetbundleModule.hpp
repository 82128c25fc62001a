#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/render/Material.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFrameModule.hpp"

namespace GameFramework {

// Loads single assets by their paths in the game's sources. Each load comes in two forms: one that routines wait for,
// and one with a callback (Syn...). Missing assets give null. Bundles opened here stay open.
//
//     Ref<SceneObject> fire = co_await bundles.LoadPrefab("Effect/Fire");
//     bundles.SynLoadMaterial("Role/Skin01", [=](Ref<Material> skin) { model->material = skin; });
class AssetbundleModule : public GameFrameModule {
public:
    template<class T>
    Result<Ref<T>> LoadAsset(const std::string& assetBundleName, const std::string& assetName) {
        Result<Ref<T>> answer;
        Load(BundleName(assetBundleName), assetName,
             [answer](Ref<Object> asset) mutable { answer.Complete(asset.As<T>()); });
        return answer;
    }
    // Caches the asset, so that the next call gets it at once.
    template<class T>
    void SynLoadAsset(const std::string& assetBundleName, const std::string& assetName, Callback<void(Ref<T>)> result) {
        LoadCached(BundleName(assetBundleName), assetName, [result](Ref<Object> asset) { result(asset.As<T>()); });
    }

    // A new copy of a template. The asset's name defaults to the last part of the path. If there is no such template,
    // the first form fails and the second doesn't call back.
    Result<Ref<SceneObject>> LoadPrefab(const std::string& path, const std::string& assetName = {});
    void SynLoadPrefab(const std::string& path, Callback<void(Ref<SceneObject>)> result,
                       const std::string& assetName = {});

    Result<Ref<Material>> LoadMaterial(const std::string& path) {
        return LoadAsset<Material>("Materials/" + path + ".mat", LastPart(path));
    }
    void SynLoadMaterial(const std::string& path, Callback<void(Ref<Material>)> result) {
        SynLoadAsset<Material>("Materials/" + path + ".mat", LastPart(path), std::move(result));
    }
    Result<Ref<Atlas>> LoadSpriteAtlas(const std::string& path) {
        return LoadAsset<Atlas>("UIAtlas/" + path + ".spriteatlas", LastPart(path));
    }
    void SynLoadSpriteAtlas(const std::string& path, Callback<void(Ref<Atlas>)> result) {
        SynLoadAsset<Atlas>("UIAtlas/" + path + ".spriteatlas", LastPart(path), std::move(result));
    }

    // Progress runs from 0 to 1. The result is the name of the active scene.
    Result<std::string> LoadScene(const std::string& sceneName, bool isAdditive = false,
                                  Callback<void(float)> cbProgress = {});
    void SynLoadScene(const std::string& sceneName, bool isAdditive, Callback<void(std::string)> complete,
                      Callback<void(float)> cbProgress = {});

    // A cache for sprites and textures that were cut out of others. It is emptied when the game ends. A sprite whose
    // texture is gone reads as null.
    void AddSprite(const std::string& key, Ref<Sprite> sprite) { Destroy(std::exchange(sprites_[key], sprite)); }
    Ref<Sprite> GetSprite(const std::string& key) const;
    void AddGetTexture2D(const std::string& key, Ref<Texture> texture) { textures_[key] = texture; }
    Ref<Texture> GetTexture2D(const std::string& key) const { return textures_.Get(key); }

    int Priority() const override { return ModulePriority::AssetbundleModule; }
    void Init() override;
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override;

private:
    using Found = Callback<void(Ref<Object>)>;
    static std::string BundleName(const std::string& path);
    static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }
    Routine Prepare();
    void Load(const std::string& bundleName, const std::string& assetName, Found found);
    void LoadCached(const std::string& bundleName, const std::string& assetName, Found found);
    Routine LoadAndTell(std::string bundleName, std::string assetName, Found found);
    Routine LoadLevel(std::string sceneName, bool isAdditive, Callback<void(float)> cbProgress,
                      Result<std::string> answer);

    OrderedMap<std::string, Ref<Sprite>> sprites_;
    OrderedMap<std::string, Ref<Texture>> textures_;
    // By bundle and asset name. If the object is gone, the asset is loaded again.
    OrderedMap<std::string, Ref<Object>> assets_;
};

}

#pragma once
#include "engine/audio/AudioClip.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/AssetbundleModule.hpp"

namespace GameFramework {

// Loads what screens need most, by short names: "Logo/Flag" is the texture "Textures/Logo/Flag.png". Results arrive
// later; missing assets give null, a missing template gives an error. The forms with a callback first hand out an id,
// so that the caller can tell its results apart.
//
//     image->SetSprite(co_await LoadHelper::LoadSprite("Logo/Flag"));
class LoadHelper {
public:
    using TakeId = Callback<void(int loadId)>;

    // New copies of templates from "Prefabs/" and "Model/".
    static Result<Ref<SceneObject>> LoadPrefab(const std::string& name) {
        return Module().LoadPrefab("Prefabs/" + name);
    }
    static Result<Ref<SceneObject>> LoadModelPrefab(const std::string& name) {
        return Module().LoadPrefab("Model/" + name);
    }
    static void LoadPrefab(const std::string& name, Callback<void(int, Ref<SceneObject>)> callBack, TakeId takeId = {});
    static void LoadModelPrefab(const std::string& name, Callback<void(int, Ref<SceneObject>)> callBack,
                                TakeId takeId = {});

    static Result<Ref<Texture>> LoadTexture(const std::string& path);
    static void LoadTexture(const std::string& path, Callback<void(int, Ref<Texture>)> callBack, TakeId takeId = {});
    // The whole texture as a sprite, with its pivot in the lower left corner. Sprites are cached by the last part of
    // the path, so those parts have to be unique.
    static Result<Ref<Sprite>> LoadSprite(const std::string& path);
    // The same, by the texture's path with extension.
    static Result<Ref<Sprite>> LoadSpriteForAll(const std::string& path);
    // A separate texture with the pixels of one sprite, cached by the sprite's name.
    static Result<Ref<Texture>> LoadTexture2DForAtlas(const std::string& uiAtlas, const std::string& spriteName);

    // The name of the asset at a path: the last part, up to the first ".".
    static std::string AssetName(const std::string& path);
    // Takes the path with extension.
    static Result<Ref<AudioClip>> LoadSound(const std::string& path) { return LoadAsset<AudioClip>(path); }
    // The asset's name defaults to AssetName(path).
    template<class T>
    static Result<Ref<T>> LoadAsset(const std::string& path, const std::string& assetName = {}) {
        return Module().LoadAsset<T>(path, assetName.empty() ? AssetName(path) : assetName);
    }
    template<class T>
    static void LoadAsset(const std::string& path, Callback<void(int, Ref<T>)> callBack, TakeId takeId = {},
                          const std::string& assetName = {}) {
        int id = NextLoadId();
        takeId(id);
        Module().SynLoadAsset<T>(path, assetName.empty() ? AssetName(path) : assetName,
                                 [callBack, id](Ref<T> asset) { callBack(id, asset); });
    }

    // Returns the name of the active scene.
    static Result<std::string> LoadScene(const std::string& sceneName, bool isAdditive = false,
                                         Callback<void(float)> cbProgress = {}) {
        return Module().LoadScene(sceneName, isAdditive, std::move(cbProgress));
    }
    static void LoadScene(const std::string& sceneName, Callback<void(int)> callBack, TakeId takeId = {},
                          bool isAdditive = false, Callback<void(float)> cbProgress = {});

private:
    static AssetbundleModule& Module() { return GameFrameEntry::GetModule<AssetbundleModule>(); }
    static int NextLoadId();
    static Result<Ref<Sprite>> MakeSprite(const std::string& key, const std::string& path,
                                          const std::string& assetName);
};

}

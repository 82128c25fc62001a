#pragma once
#include "engine/audio/AudioClip.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/AssetbundleModule.hpp"

namespace GameFramework {

// Loads what screens need most by short names: "Logo/Flag" is the texture "Textures/Logo/Flag.png". Each answers later;
// missing things give none, a missing template an error. The forms with a callback first hand out an id, by which the
// caller tells its answers apart.
//
//     image->SetSprite(co_await LoadHelper::LoadSprite("Logo/Flag"));
class LoadHelper {
public:
    using TakeId = Callback<void(int loadId)>;

    // New copies of templates below "Prefabs/" and "Model/".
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
    // The whole texture as a sprite, with its pivot in the lower left corner. Sprites are kept by the last part of the
    // path, so those parts have to differ.
    static Result<Ref<Sprite>> LoadSprite(const std::string& path);
    // The same by the texture's path with its extension.
    static Result<Ref<Sprite>> LoadSpriteForAll(const std::string& path);
    // A texture of its own with the pixels of one sprite; kept by the sprite's name.
    static Result<Ref<Texture>> LoadTexture2DForAtlas(const std::string& uiAtlas, const std::string& spriteName);

    // How the asset of a path is called: its last part up to the first ".".
    static std::string AssetName(const std::string& path);
    // By the path with its extension.
    static Result<Ref<AudioClip>> LoadSound(const std::string& path) { return LoadAsset<AudioClip>(path); }
    // Without a name it is AssetName.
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

    // Answers the name of the active scene.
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

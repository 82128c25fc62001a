#include "framework/resources/LoadHelper.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include <limits>

namespace GameFramework {
namespace {

std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

std::string TexturePath(const std::string& path) { return "Textures/" + path + ".png"; }

void Run(Routine routine) { AssetBundleManager::StartGameRoutine(std::move(routine)); }

Routine CutSprite(std::string key, Result<Ref<Texture>> loading, Result<Ref<Sprite>> answer) {
    Ref<Texture> texture = co_await loading;
    if (!texture) co_return answer.Complete(nullptr);
    // Another request for the same sprite may have finished first.
    if (Ref<Sprite> known = GameFrameEntry::GetModule<AssetbundleModule>().GetSprite(key))
        co_return answer.Complete(known);
    Rect whole{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    Ref<Sprite> sprite = new Sprite(texture->Name(), texture, whole, Vec2());
    GameFrameEntry::GetModule<AssetbundleModule>().AddSprite(key, sprite);
    answer.Complete(sprite);
}

Routine CutTexture(std::string spriteName, Result<Ref<Atlas>> loading, Result<Ref<Texture>> answer) {
    Ref<Atlas> atlas = co_await loading;
    if (Ref<Texture> known = GameFrameEntry::GetModule<AssetbundleModule>().GetTexture2D(spriteName))
        co_return answer.Complete(known);
    Ref<Sprite> sprite = atlas ? atlas->Find(spriteName) : nullptr;
    Ref<Texture> texture = sprite ? CopyPicture(*sprite) : nullptr;
    if (texture) GameFrameEntry::GetModule<AssetbundleModule>().AddGetTexture2D(spriteName, texture);
    answer.Complete(texture);
}

Routine TellScene(Result<std::string> loading, int id, Callback<void(int)> callBack) {
    co_await loading;
    callBack(id);
}

}

int LoadHelper::NextLoadId() {
    static int last = 0;
    if (++last == std::numeric_limits<int>::max()) last = 0;
    return last;
}

std::string LoadHelper::AssetName(const std::string& path) {
    std::string name = LastPart(path);
    return name.substr(0, name.find('.'));
}

void LoadHelper::LoadPrefab(const std::string& name, Callback<void(int, Ref<SceneObject>)> callBack, TakeId takeId) {
    int id = NextLoadId();
    takeId(id);
    Module().SynLoadPrefab("Prefabs/" + name, [callBack, id](Ref<SceneObject> copy) { callBack(id, copy); });
}

void LoadHelper::LoadModelPrefab(const std::string& name, Callback<void(int, Ref<SceneObject>)> callBack,
                                 TakeId takeId) {
    int id = NextLoadId();
    takeId(id);
    Module().SynLoadPrefab("Model/" + name, [callBack, id](Ref<SceneObject> copy) { callBack(id, copy); });
}

Result<Ref<Texture>> LoadHelper::LoadTexture(const std::string& path) {
    return LoadAsset<Texture>(TexturePath(path), LastPart(path));
}

void LoadHelper::LoadTexture(const std::string& path, Callback<void(int, Ref<Texture>)> callBack, TakeId takeId) {
    LoadAsset<Texture>(TexturePath(path), std::move(callBack), std::move(takeId), LastPart(path));
}

Result<Ref<Sprite>> LoadHelper::MakeSprite(const std::string& key, const std::string& path,
                                           const std::string& assetName) {
    Result<Ref<Sprite>> answer;
    if (Ref<Sprite> known = Module().GetSprite(key))
        answer.Complete(known);
    else
        Run(CutSprite(key, LoadAsset<Texture>(path, assetName), answer));
    return answer;
}

Result<Ref<Sprite>> LoadHelper::LoadSprite(const std::string& path) {
    return MakeSprite(LastPart(path), TexturePath(path), LastPart(path));
}

Result<Ref<Sprite>> LoadHelper::LoadSpriteForAll(const std::string& path) {
    std::string name = LastPart(path);
    return MakeSprite(path, path, name.substr(0, name.rfind('.')));
}

Result<Ref<Texture>> LoadHelper::LoadTexture2DForAtlas(const std::string& uiAtlas, const std::string& spriteName) {
    Result<Ref<Texture>> answer;
    if (Ref<Texture> known = Module().GetTexture2D(spriteName))
        answer.Complete(known);
    else
        Run(CutTexture(spriteName, Module().LoadSpriteAtlas(uiAtlas), answer));
    return answer;
}

void LoadHelper::LoadScene(const std::string& sceneName, Callback<void(int)> callBack, TakeId takeId, bool isAdditive,
                           Callback<void(float)> cbProgress) {
    int id = NextLoadId();
    takeId(id);
    Run(TellScene(LoadScene(sceneName, isAdditive, std::move(cbProgress)), id, std::move(callBack)));
}

}

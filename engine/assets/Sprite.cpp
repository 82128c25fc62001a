#include "engine/assets/Sprite.hpp"
#include "engine/time/Clock.hpp"
#include <map>

namespace engine {
namespace {

std::map<std::string, Ref<Atlas>>& Atlases() {
    static auto& atlases = *new std::map<std::string, Ref<Atlas>>;
    return atlases;
}

// The loaded atlas with this name. If there is none, it is requested, and again after some seconds without an answer,
// because the first receiver may be gone.
Ref<Atlas> FindOrRequest(const std::string& name) {
    constexpr std::int64_t Patience = 5'000'000'000;
    static auto& askedAt = *new std::map<std::string, std::int64_t>;
    Ref<Atlas>& atlas = Atlases()[name];
    std::int64_t now = Time().UnscaledNow();
    if (atlas) {
        askedAt.erase(name);
    } else if (!AtlasRequested().Empty()) {
        auto [asked, first] = askedAt.try_emplace(name, now);
        if (!first && std::abs(now - asked->second) < Patience) return atlas;
        asked->second = now;
        AtlasRequested()(name, [name](Ref<Atlas> answer) { Atlases()[name] = answer; });
    }
    return atlas;
}

}

Ref<Texture> CopyPicture(const Sprite& sprite) {
    if (!sprite.texture) return nullptr;
    Rect from = sprite.textureRect;
    int width = static_cast<int>(from.width), height = static_cast<int>(from.height);
    return new Texture(sprite.Name(), width, height,
                       sprite.texture->ReadBlock(static_cast<int>(from.x), static_cast<int>(from.y), width, height));
}

bool Sprite::Ready() {
    if (texture || atlas_.empty()) return texture.Exists();
    Ref<Atlas> atlas = FindOrRequest(atlas_);
    Ref<Sprite> source = atlas ? atlas->Find(Name()) : nullptr;
    if (!source || !source->texture) return false;
    texture = source->texture;
    textureRect = source->textureRect;
    pivot = source->pivot;
    border = source->border;
    pixelsPerUnit = source->pixelsPerUnit;
    return true;
}

Atlas::Atlas(std::string name, std::vector<Ref<Sprite>> sprites)
    : Asset(std::move(name)), sprites_(std::move(sprites)) {
    Atlases()[Name()] = this;
}

Event<void(const std::string&, Callback<void(Ref<Atlas>)>)>& AtlasRequested() {
    static auto& event = *new Event<void(const std::string&, Callback<void(Ref<Atlas>)>)>;
    return event;
}

AssetWriter WriteAtlas(std::span<const SpriteData> sprites) {
    AssetWriter data;
    data.Put(static_cast<std::uint32_t>(sprites.size()));
    for (const SpriteData& sprite : sprites) {
        data.PutText(sprite.name);
        data.PutAsset({.name = sprite.texture});
        data.Put(sprite.rectangle);
        data.Put(sprite.pivot);
        data.Put(sprite.border);
        data.Put(sprite.pixelsPerUnit);
    }
    return data;
}

MakeAsset ReadAtlas(const std::string& name, AssetReader& data) {
    struct Stored {
        std::string name;
        std::uint32_t texture;
        Rect rectangle;
        Vec2 pivot;
        SpriteBorder border;
        float pixelsPerUnit;
    };
    std::vector<Stored> stored;
    for (auto count = data.Get<std::uint32_t>(); count > 0; --count)
        stored.push_back({data.GetText(), data.GetAsset(), data.Get<Rect>(), data.Get<Vec2>(), data.Get<SpriteBorder>(),
                          data.Get<float>()});
    return [=](const UsedAssets& used) {
        std::vector<Ref<Sprite>> sprites;
        for (const Stored& each : stored)
            sprites.push_back(used.Keep(new Sprite(each.name, used.Get<Texture>(each.texture), each.rectangle,
                                                   each.pivot, each.border, each.pixelsPerUnit)));
        return new Atlas(name, std::move(sprites));
    };
}

}

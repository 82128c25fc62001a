#include "engine/assets/Sprite.hpp"
#include <map>
#include <set>

namespace engine {
namespace {

std::map<std::string, Ref<Atlas>>& Atlases() {
    static auto& atlases = *new std::map<std::string, Ref<Atlas>>;
    return atlases;
}

// The loaded atlas of this name. Else it is asked for, once until it comes.
Ref<Atlas> FindOrRequest(const std::string& name) {
    static auto& requested = *new std::set<std::string>;
    Ref<Atlas>& atlas = Atlases()[name];
    if (!atlas && !AtlasRequested().Empty() && requested.insert(name).second)
        AtlasRequested()(name, [name](Ref<Atlas> answer) { Atlases()[name] = answer; });
    if (atlas) requested.erase(name);
    return atlas;
}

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

}

#include "framework/resources/ResourceCollection.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/data/Json.hpp"

namespace GameFramework {

std::optional<ResourceCollection> ResourceCollection::Load() {
    engine::Ref<engine::TextAsset> text = engine::LoadResource<engine::TextAsset>("ResourceCollection");
    if (!text) return std::nullopt;
    auto collection = engine::FromJson<ResourceCollection>(text->text);
    if (!collection) throw engine::Error("The resource \"ResourceCollection\" is no JSON");
    return collection;
}

}

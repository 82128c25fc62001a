#include "engine/ui/Outline.hpp"
#include "engine/ui/Text.hpp"

namespace engine {

void Outline::ModifyMesh(UIMesh& mesh) {
    Ref<Text> text = Get<Text>();
    if (!Active() || !text) return;
    UIMesh whole;
    if (drop_ != 0) text->AddLayer(whole, {.color = color_, .outwards = width_, .offset = {0, -drop_}});
    text->AddLayer(whole, {.color = color_, .outwards = width_});
    whole.Add(mesh);
    mesh = std::move(whole);
}

}

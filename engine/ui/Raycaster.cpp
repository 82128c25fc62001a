#include "engine/ui/Raycaster.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/ui/CanvasContent.hpp"
#include "engine/ui/RectQueries.hpp"

namespace engine {
namespace {

// The canvas that the graphic belongs to, if the graphic catches the touch and all filters up to the drawing canvas
// accept it.
const Canvas* Catches(const Graphic& graphic, const Canvas& drawing, Vec2 point, Ref<Camera> camera) {
    if (!graphic.CatchesTaps() || !ContainsScreenPoint(graphic.Node(), point, camera)) return nullptr;
    const Canvas* owner = nullptr;
    for (const SceneObject* node = &graphic.Node(); node; node = node->Parent().Get()) {
        for (Component* component : node->Components()) {
            if (!component->Active()) continue;
            if (auto* filter = dynamic_cast<TapFilter*>(component)) {
                bool takes = false;
                CallHook(*component, "TakesTap", [&] { takes = filter->TakesTap(point, camera); });
                if (!takes) return nullptr;
            }
            if (auto* canvas = dynamic_cast<Canvas*>(component); canvas && !owner) owner = canvas;
        }
        if (node == &drawing.Node()) break;
    }
    Ref<Raycaster> raycaster = owner ? owner->Get<Raycaster>() : nullptr;
    return raycaster && raycaster->Active() ? owner : nullptr;
}

// Collects the hits on all canvases that this one draws, or only those on `only`.
void Collect(std::vector<Ref<Graphic>>& hits, Canvas& drawing, Vec2 point, const Canvas* only = nullptr) {
    Ref<Camera> camera = drawing.ViewCamera();
    auto graphics = drawing.Content().Graphics();
    for (std::size_t i = graphics.size(); i-- > 0;)
        if (const Canvas* owner = Catches(*graphics[i], drawing, point, camera); owner && (!only || only == owner))
            hits.push_back(graphics[i]);
}

// The canvas's place in the drawing order.
auto DrawingPlace(const Canvas& canvas) {
    Ref<Camera> camera = canvas.ViewCamera();
    return std::tuple(!camera, camera ? camera->depth : 0, canvas.sortingLayer, canvas.sortingOrder);
}

}

std::vector<Ref<Graphic>> Raycaster::Raycast(Vec2 screenPoint) const {
    std::vector<Ref<Graphic>> hits;
    Ref<Canvas> canvas = Get<Canvas>();
    for (Ref<Canvas> drawing = canvas; drawing; drawing = drawing->Above())
        if (drawing->DrawsItself()) {
            Collect(hits, *drawing, screenPoint, canvas.Get());
            break;
        }
    return hits;
}

std::vector<Ref<Graphic>> RaycastAll(Vec2 screenPoint) {
    std::vector<Ref<Canvas>> canvases = DrawingCanvases();
    std::stable_sort(canvases.begin(), canvases.end(),
                     [](const Ref<Canvas>& a, const Ref<Canvas>& b) { return DrawingPlace(*a) < DrawingPlace(*b); });
    std::vector<Ref<Graphic>> hits;
    for (std::size_t i = canvases.size(); i-- > 0;) Collect(hits, *canvases[i], screenPoint);
    return hits;
}

}

#include "engine/render/Rendering.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Device.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/render/Screen.hpp"

namespace engine {
namespace {

std::vector<Ref<Drawable>>& Drawables() {
    static auto& drawables = *new std::vector<Ref<Drawable>>;
    return drawables;
}
DrawStatistics statistics;

// What a camera sees; for the screen itself there is no camera.
struct View {
    Ref<Camera> camera;
    std::vector<Drawable*> seen{};
};

void DrawView(const View& view) {
    static DrawList& list = *new DrawList;
    list.Start(view.camera.Get());
    // Drawing can ask for a picture that isn't loaded yet, which may destroy other drawables.
    for (Drawable* drawable : view.seen)
        if (drawable->Alive()) list.Take(*drawable);
    list.Finish();
    statistics.calls += list.Calls().size();
    for (const DrawCall& call : list.Calls())
        statistics.triangles += (call.mesh ? call.mesh->Data().indices.size() * call.count : call.count) / 3;
    if (Device* device = TheScreen().GetDevice()) device->Draw(list);
}

}

void detail::AddDrawable(Drawable& drawable) { Drawables().push_back(&drawable); }
const DrawStatistics& LastDrawStatistics() { return statistics; }

void DrawFrame() {
    static std::vector<View>& views = *new std::vector<View>;
    const bool draws = TheScreen().Draws();
    const std::vector<Ref<Camera>> cameras = draws ? ActiveCameras() : std::vector<Ref<Camera>>{};
    views.resize(draws ? cameras.size() + 1 : 0);
    for (std::size_t i = 0; i < views.size(); ++i) {
        views[i].camera = i < cameras.size() ? cameras[i] : nullptr;
        views[i].seen.clear();
    }
    // One pass for all cameras, because with thousands of drawables most of the time goes into fetching them from
    // memory.
    std::erase_if(Drawables(), [](const Ref<Drawable>& drawable) {
        if (!drawable) return true;
        if (!drawable->Active()) {
            drawable->listed_ = false;
            return true;
        }
        for (View& view : views)
            if (drawable->SeenBy(view.camera.Get())) view.seen.push_back(drawable.Get());
        return false;
    });
    statistics = {Drawables().size()};
    if (Device* device = TheScreen().GetDevice()) device->StartFrame();
    for (const View& view : views) DrawView(view);
}

}

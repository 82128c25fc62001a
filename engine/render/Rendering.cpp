#include "engine/render/Rendering.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Device.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/render/Screen.hpp"

namespace engine {
namespace {

std::vector<Ref<Drawable>>& Listed() {
    static auto& drawables = *new std::vector<Ref<Drawable>>;
    return drawables;
}
DrawStatistics statistics;

void DrawView(const Camera* camera) {
    static DrawList& list = *new DrawList;
    list.Start(camera);
    // Asking for a picture that is not loaded may create and destroy others.
    for (std::size_t i = 0; i < Listed().size(); ++i)
        if (Ref<Drawable> drawable = Listed()[i]; drawable && drawable->SeenBy(camera)) list.Take(*drawable);
    list.Finish();
    statistics.calls += list.Calls().size();
    for (const DrawCall& call : list.Calls())
        statistics.triangles += (call.mesh ? call.mesh->Data().indices.size() * call.count : call.count) / 3;
    if (Device* device = TheScreen().GetDevice()) device->Draw(list);
}

}

void detail::AddDrawable(Drawable& drawable) { Listed().push_back(&drawable); }
const DrawStatistics& LastDrawStatistics() { return statistics; }

void DrawFrame() {
    std::erase_if(Listed(), [](const Ref<Drawable>& drawable) {
        if (drawable && !drawable->Active()) drawable->listed_ = false;
        return !drawable || !drawable->Active();
    });
    statistics = {Listed().size()};
    if (Device* device = TheScreen().GetDevice()) device->StartFrame();
    for (const Ref<Camera>& camera : ActiveCameras()) DrawView(camera.Get());
    DrawView(nullptr);
}

}

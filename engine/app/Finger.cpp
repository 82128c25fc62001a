#include "engine/app/Finger.hpp"
#include "engine/physics/ColliderPress.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Raycaster.hpp"
#include "engine/ui/Selectable.hpp"
#include <algorithm>

namespace engine {
namespace {

bool IsOnScreen(Vec2 point) {
    return point.x >= 0 && point.y >= 0 && point.x < static_cast<float>(TheScreen().Width()) &&
           point.y < static_cast<float>(TheScreen().Height());
}

// Whether a tap at this point hits the node or something within it.
bool Reaches(const SceneObject& node, Vec2 point) {
    if (!IsOnScreen(point)) return false;
    if (const Ref<Selectable> control = node.Get<Selectable>(); control && !control->Interactable()) return false;
    auto isPart = [&](const SceneObject& hit) { return &hit == &node || hit.IsBelow(node); };
    const std::vector<Ref<Graphic>> graphics = RaycastAll(point);
    const Ref<EventSystem> events = EventSystem::Current();
    if (!graphics.empty() && events && isPart(graphics.front()->Node()))
        return !events->IsTooSoon(&graphics.front()->Node(), point);
    const Ref<Collider> collider = ColliderAt(point);
    return collider && isPart(collider->Node());
}

}

std::optional<Vec2> MiddleOnScreen(const SceneObject& node) {
    if (Ref<Canvas> canvas = node.GetUpwards<Canvas>(); canvas && node.transform.HasRect()) {
        const Vec3 middle = node.transform.ToWorld(node.transform.Rect().Rectangle().Center());
        Ref<Camera> camera = canvas->ViewCamera();
        return (camera ? camera->WorldToScreen(middle) : middle).XY();
    }
    if (Ref<Collider> collider = node.Get<Collider>())
        for (const Ref<Camera>& camera : ActiveCameras())
            if (camera->cullingMask >> node.Layer() & 1) return camera->WorldToScreen(collider->Around().center).XY();
    return std::nullopt;
}

std::vector<Tappable> FindTappable(const std::function<bool(const SceneObject&)>& wanted, std::size_t most) {
    std::vector<Tappable> found;
    for (SceneObject* root : TheWorld().Roots()) {
        if (found.size() == most) break;
        root->VisitTree(Inactive::Skip, [&](const SceneObject& node) {
            if (!wanted(node)) return true;
            const std::optional<Vec2> middle = MiddleOnScreen(node);
            if (middle && Reaches(node, *middle)) found.push_back({const_cast<SceneObject*>(&node), *middle});
            return found.size() < most;
        });
    }
    return found;
}

bool HearsFinger(const SceneObject& node) {
    return std::ranges::any_of(node.Components(), [](Component* component) {
        return dynamic_cast<PointerClickHandler*>(component) || dynamic_cast<PointerDownHandler*>(component) ||
               dynamic_cast<DragHandler*>(component);
    });
}

Routine DragFinger(Vec2 from, Vec2 way, double seconds) {
    constexpr int finger = 0;
    TheInput().SendTouch(finger, TouchPhase::Began, from);
    const double start = Time().UnscaledTime();
    for (double passed = 0; passed < seconds; passed = Time().UnscaledTime() - start) {
        TheInput().SendTouch(finger, TouchPhase::Moved, from + way * static_cast<float>(passed / seconds));
        co_await NextFrame();
    }
    // If frames are slow, the last move comes together with the end.
    TheInput().SendTouch(finger, TouchPhase::Moved, from + way);
    TheInput().SendTouch(finger, TouchPhase::Ended, from + way);
    co_await NextFrame();
}

Routine PressKey(Key key) {
    TheInput().SendKey({key, true});
    co_await NextFrame();
    TheInput().SendKey({key, false});
    co_await NextFrame();
}

}

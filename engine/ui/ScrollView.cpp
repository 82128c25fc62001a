#include "engine/ui/ScrollView.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/RectQueries.hpp"

namespace engine {
namespace {

constexpr float SpringTime = 0.1f;  // roughly how long it takes to spring back
constexpr float GlideLeft = 0.135f; // the share of the velocity that is left after a second
constexpr float StandsBelow = 1;    // units per second
constexpr float CanAimBelow = 200;  // then players still hit the button that they want

// The further the content is pulled out of the view, the harder it gets.
float Stretched(float over, float view) {
    return view > 0 ? (1 - 1 / (std::abs(over) * 0.55f / view + 1)) * view * (over < 0 ? -1.0f : 1.0f) : 0;
}

// A spring without overshoot.
float SpringTo(float target, float at, float& velocity, float seconds) {
    float omega = 2 / SpringTime, x = omega * seconds, decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    float change = at - target, step = (velocity + omega * change) * seconds;
    velocity = (velocity - omega * step) * decay;
    float next = target + (change + step) * decay;
    if ((target > at) != (next > target) && std::abs(target - next) > 0.01f) return next;
    velocity = 0;
    return target;
}

// Only one of the gaps at the two ends of an axis can be closed.
float Gap(float viewMin, float viewMax, float min, float max) {
    if (min > viewMin + 0.001f) return viewMin - min;
    if (max < viewMax - 0.001f) return viewMax - max;
    return 0;
}

}

Vec2 ScrollView::Extent::Gap() const {
    return {engine::Gap(viewMin.x, viewMax.x, min.x, max.x), engine::Gap(viewMin.y, viewMax.y, min.y, max.y)};
}

Ref<SceneObject> ScrollView::View() const { return viewport ? viewport : content ? content->Parent() : nullptr; }

ScrollView::Extent ScrollView::Measure() const {
    Ref<SceneObject> view = View();
    Rect seen = view->transform.Rect().Rectangle(), whole = content->transform.Rect().Rectangle();
    // Uses local transforms, because nothing on a hidden screen has a size in the world.
    auto inView = [&](Vec3 at) {
        for (const SceneObject* node = content.Get(); node && node != view.Get(); node = node->Parent().Get())
            at =
                node->transform.LocalPosition() + node->transform.LocalRotation() * (node->transform.LocalScale() * at);
        return at.XY();
    };
    Vec2 a = inView(whole.Min()), b = inView(whole.Max());
    Vec2 pivot = content->transform.Rect().Pivot();
    Vec2 spare{std::max(seen.width - (b.x - a.x), 0.0f), std::max(seen.height - (b.y - a.y), 0.0f)};
    return {seen.Min(), seen.Max(), a - spare * pivot, b + spare * (Vec2(1) - pivot)};
}

void ScrollView::MoveBy(Vec2 delta) {
    RectTransform& rect = content->transform.Rect();
    rect.SetAnchoredPosition(rect.AnchoredPosition() + Vec2(horizontal ? delta.x : 0, vertical ? delta.y : 0));
}

Vec2 ScrollView::Position() const {
    if (!View()) return {};
    Extent extent = Measure();
    auto share = [](float viewMin, float viewMax, float min, float max) {
        float hidden = (max - min) - (viewMax - viewMin);
        return hidden > 0.001f ? (viewMin - min) / hidden : viewMin > min ? 1.0f : 0.0f;
    };
    return {share(extent.viewMin.x, extent.viewMax.x, extent.min.x, extent.max.x),
            share(extent.viewMin.y, extent.viewMax.y, extent.min.y, extent.max.y)};
}

void ScrollView::SetPosition(Vec2 position) {
    if (!View()) return;
    Extent extent = Measure();
    Vec2 hidden = extent.max - extent.min - (extent.viewMax - extent.viewMin);
    MoveBy(extent.viewMin - hidden * position - extent.min);
    Stop();
}

// A finger that stops the list isn't meant for the button that happens to pass below it.
void ScrollView::OnGrab(PointerEvent& event) {
    if (std::max(std::abs(velocity_.x), std::abs(velocity_.y)) > CanAimBelow) event.pressed = nullptr;
    Stop();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
    if (!View()) return;
    dragging_ = true;
    Stop();
    // Start where the finger was in the last frame. Adding the way it moved before this became a drag would make the
    // content jump.
    grabbedAt_ = ScreenToLocal(*View(), event.position - event.movement, event.pressCamera).value_or(Vec2());
    grabbedContent_ = lastContent_ = content->transform.Rect().AnchoredPosition();
}

void ScrollView::OnDrag(PointerEvent& event) {
    std::optional<Vec2> at =
        dragging_ && View() ? ScreenToLocal(*View(), event.position, event.pressCamera) : std::nullopt;
    if (!at) return;
    MoveBy(grabbedContent_ + *at - grabbedAt_ - content->transform.Rect().AnchoredPosition());
    Extent extent = Measure();
    Vec2 gap = extent.Gap(), view = extent.viewMax - extent.viewMin;
    MoveBy(gap - Vec2(Stretched(gap.x, view.x), Stretched(gap.y, view.y)));
}

void ScrollView::OnEndDrag(PointerEvent&) {
    // In a slow frame, the last movement arrives together with the release. If it didn't count, the content would stop
    // after a quick swipe.
    if (dragging_ && content && content->transform.Rect().AnchoredPosition() != lastContent_) MeasureVelocity();
    dragging_ = false;
}

void ScrollView::MeasureVelocity() {
    const float seconds = Time().UnscaledDeltaTime();
    if (seconds <= 0) return;
    const Vec2 now = (content->transform.Rect().AnchoredPosition() - lastContent_) / seconds;
    velocity_ = Lerp(velocity_, now, seconds * 10);
}

void ScrollView::OnScroll(PointerEvent& event) {
    if (!View()) return;
    // Turning the wheel up or down also scrolls a view that only moves sideways.
    Vec2 steps =
        horizontal && !vertical ? Vec2(event.scroll.x - event.scroll.y, 0) : Vec2(-event.scroll.x, -event.scroll.y);
    constexpr float unitsPerStep = 120;
    MoveBy(steps * unitsPerStep);
    MoveBy(Measure().Gap());
}

void ScrollView::OnUpdate() {
    float seconds = Time().UnscaledDeltaTime();
    // Nothing on a hidden screen has a size.
    if (!View() || seconds <= 0 || View()->transform.WorldScale().y == 0) return;
    RectTransform& rect = content->transform.Rect();
    if (dragging_) {
        MeasureVelocity();
    } else {
        Vec2 gap = Measure().Gap(), at = rect.AnchoredPosition(), next = at;
        auto move = [&](float gap, float& place, float& velocity) {
            if (gap != 0) {
                place = SpringTo(place + gap, place, velocity, seconds);
            } else {
                velocity *= std::pow(GlideLeft, seconds);
                if (std::abs(velocity) < StandsBelow) velocity = 0;
                place += velocity * seconds;
            }
        };
        if (horizontal) move(gap.x, next.x, velocity_.x);
        if (vertical) move(gap.y, next.y, velocity_.y);
        MoveBy(next - at);
    }
    lastContent_ = rect.AnchoredPosition();
    // Compared exactly, because in a long list a row is only a tiny part of the way.
    if (Vec2 position = Position(); position.x != reported_.x || position.y != reported_.y) {
        reported_ = position;
        changed(position);
    }
}

void ScrollView::OnDisabled() {
    dragging_ = false;
    Stop();
}

}

#include "engine/ui/EventSystem.hpp"
#include "engine/input/Input.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Raycaster.hpp"
#include <algorithm>

namespace engine {
namespace {

std::vector<Ref<EventSystem>>& EventSystems() {
    static auto& running = *new std::vector<Ref<EventSystem>>;
    return running;
}

template<class Handler>
bool Hears(const SceneObject& node) {
    for (Component* component : node.Components())
        if (component->Active() && dynamic_cast<Handler*>(component)) return true;
    return false;
}

// The nearest object, from this one upwards, that handles events of this kind.
template<class Handler>
Ref<SceneObject> Listener(Ref<SceneObject> from) {
    for (Ref<SceneObject> node = from; node; node = node->Parent())
        if (Hears<Handler>(*node)) return node;
    return nullptr;
}

template<class Handler, class Event>
void Send(Ref<SceneObject> to, void (Handler::*operation)(Event&), Event& event) {
    if (to) CallHandlers<Handler>(*to, [&](Handler& handler) { (handler.*operation)(event); });
}

// Converts pixels on a screen 540 pixels wide to the same length on this screen, if this one is finer.
float OnGlass(float pixels) {
    return pixels * std::max(static_cast<float>(std::min(TheScreen().Width(), TheScreen().Height())) / 540, 1.0f);
}

}

Ref<EventSystem> EventSystem::Current() { return EventSystems().empty() ? nullptr : EventSystems().front(); }

void EventSystem::OnEnabled() { EventSystems().push_back(this); }

void EventSystem::Select(Ref<SceneObject> object) {
    if (selected_ == object) return;
    UIEvent event;
    Ref<SceneObject> before = std::exchange(selected_, object);
    Send(before, &DeselectHandler::OnDeselect, event);
    if (selected_ == object) Send(object, &SelectHandler::OnSelect, event);
}

bool EventSystem::PointerOverUI() const {
    return std::any_of(pointers_.begin(), pointers_.end(),
                       [](const auto& pointer) { return bool(pointer->event.hit); });
}

EventSystem::Tracked& EventSystem::Track(const PointerState& pointer) {
    auto found = std::find_if(pointers_.begin(), pointers_.end(),
                              [&](const auto& each) { return each->event.id == pointer.id; });
    if (found == pointers_.end()) {
        found = pointers_.insert(found, std::make_unique<Tracked>());
        (*found)->event.id = pointer.id;
        (*found)->event.position = pointer.position;
    }
    PointerEvent& event = (*found)->event;
    event.movement = pointer.position - event.position;
    event.position = pointer.position;
    event.scroll = pointer.scroll;
    (*found)->present = true;
    return **found;
}

void EventSystem::Process(std::span<const PointerState> pointers, const NavigationKeys& keys) {
    if (!Active()) return;
    // What a click opens takes a few frames to appear, so slow frames count less.
    constexpr float LongestFrame = 0.045f;
    click_.age += std::min(Time().UnscaledDeltaTime(), LongestFrame);
    processing_ = true;
    for (auto& each : pointers_) each->present = false;
    for (const PointerState& pointer : pointers) {
        if (!Active()) break;
        Tracked& tracked = Track(pointer);
        auto hits = RaycastAll(pointer.position);
        Ref<SceneObject> hit = hits.empty() ? nullptr : &hits.front()->Node();
        Ref<Canvas> canvas = hit ? hits.front()->GetCanvas() : nullptr;
        tracked.event.eventCamera = canvas ? canvas->ViewCamera() : nullptr;
        Hover(tracked, hit);

        if (pointer.down && !tracked.down)
            Press(tracked);
        else if (pointer.down)
            Move(tracked);
        else if (tracked.down)
            Release(tracked, pointer.cancelled);
        if (pointer.scroll != Vec2())
            Send(Listener<ScrollHandler>(tracked.event.hit), &ScrollHandler::OnScroll, tracked.event);
    }
    if (Active()) TellSelected(keys);
    processing_ = false;
    if (!Active())
        for (auto& each : pointers_) each->present = false;
    ForgetAbsent();
}

void EventSystem::OnDisabled() {
    std::erase(EventSystems(), Ref<EventSystem>(this));
    // During an event, Process does this when it is done.
    if (processing_) return;
    for (auto& each : pointers_) each->present = false;
    ForgetAbsent();
}

void EventSystem::ForgetAbsent() {
    auto gone =
        std::stable_partition(pointers_.begin(), pointers_.end(), [](const auto& each) { return each->present; });
    std::vector<std::unique_ptr<Tracked>> absent(std::make_move_iterator(gone),
                                                 std::make_move_iterator(pointers_.end()));
    pointers_.erase(gone, pointers_.end());
    for (auto& each : absent) {
        if (each->down) Release(*each, true);
        Hover(*each, nullptr);
    }
}

void EventSystem::Hover(Tracked& pointer, Ref<SceneObject> hit) {
    pointer.event.hit = hit;
    if (hit && !pointer.entered.empty() && pointer.entered.front() == hit) return;
    std::vector<Ref<SceneObject>> inside;
    for (Ref<SceneObject> node = hit; node; node = node->Parent()) inside.push_back(node);
    auto before = std::exchange(pointer.entered, inside);
    auto has = [](const auto& list, const Ref<SceneObject>& node) {
        return std::find(list.begin(), list.end(), node) != list.end();
    };
    for (const Ref<SceneObject>& node : before)
        if (node && !has(inside, node)) Send(node, &PointerExitHandler::OnPointerExit, pointer.event);
    for (const Ref<SceneObject>& node : inside)
        if (node && !has(before, node)) Send(node, &PointerEnterHandler::OnPointerEnter, pointer.event);
}

void EventSystem::Press(Tracked& pointer) {
    PointerEvent& event = pointer.event;
    pointer.down = pointer.canClick = true;
    event.pressPosition = event.position;
    event.pressCamera = event.eventCamera;
    event.dragging = false;
    if (Listener<SelectHandler>(event.hit) != selected_) Select(nullptr);
    pointer.clickTarget = Listener<PointerClickHandler>(event.hit);
    if (IsTooSoon(event.hit, event.position)) pointer.clickTarget = nullptr;
    event.dragged = Listener<DragHandler>(event.hit);
    event.pressed = event.hit;
    Send(event.dragged, &DragHandler::OnGrab, event);
    if (!event.pressed) pointer.clickTarget = nullptr;
    Send(Listener<PointerDownHandler>(event.pressed), &PointerDownHandler::OnPointerDown, event);
}

void EventSystem::Move(Tracked& pointer) {
    PointerEvent& event = pointer.event;
    if (!event.dragged || event.movement == Vec2()) return;
    if (!event.dragging) {
        if (Distance(event.position, event.pressPosition) < OnGlass(dragThreshold)) return;
        // Release what was pressed inside the dragged object, such as a button in a scrolling list.
        pointer.canClick = false;
        event.dragging = true;
        if (Ref<SceneObject> held = Listener<PointerUpHandler>(event.pressed); held != event.dragged) {
            event.pressed = nullptr;
            Send(held, &PointerUpHandler::OnPointerUp, event);
        }
        Send(event.dragged, &BeginDragHandler::OnBeginDrag, event);
    }
    Send(event.dragged, &DragHandler::OnDrag, event);
}

void EventSystem::Release(Tracked& pointer, bool cancelled) {
    constexpr float RollOfTap = 50; // a finger also moves as it lifts off
    PointerEvent& event = pointer.event;
    // In a slow frame, the last movement arrives together with the release.
    if (!cancelled && (event.dragging || Distance(event.position, event.pressPosition) > OnGlass(RollOfTap)))
        Move(pointer);
    pointer.down = false;
    Send(Listener<PointerUpHandler>(event.pressed), &PointerUpHandler::OnPointerUp, event);
    if (!cancelled && pointer.canClick) {
        if (pointer.clickTarget && Listener<PointerClickHandler>(event.hit) == pointer.clickTarget) {
            click_ = {0, event.position, pointer.clickTarget};
            Send(pointer.clickTarget, &PointerClickHandler::OnPointerClick, event);
        }
    } else if (!cancelled && event.dragging) {
        Send(Listener<DropHandler>(event.hit), &DropHandler::OnDrop, event);
    }
    if (event.dragging) Send(event.dragged, &EndDragHandler::OnEndDrag, event);
    event.dragging = false;
    event.pressed = event.dragged = pointer.clickTarget = nullptr;
}

bool EventSystem::IsTooSoon(const Ref<SceneObject>& hit, Vec2 place) const {
    constexpr float DoubleTap = 0.4f; // the player needs a moment to see a change, and his finger is already on its way
    constexpr float FingerWidth = 50;
    const bool isDouble = click_.age < DoubleTap && Distance(place, click_.place) < OnGlass(FingerWidth);
    const Ref<SceneObject> target = Listener<PointerClickHandler>(hit);
    if (!isDouble || target == click_.target) return false;
    // Tapping a neighbour is fine as long as the first tap hasn't changed anything.
    const std::vector<Ref<Graphic>> there = RaycastAll(click_.place);
    return !click_.target || there.empty() || Listener<PointerClickHandler>(&there.front()->Node()) != click_.target;
}

void EventSystem::TellSelected(const NavigationKeys& keys) {
    if (selected_ && !selected_->ActiveInTree()) Select(nullptr);
    if (!selected_) return;
    UIEvent event;
    Send(selected_, &UpdateSelectedHandler::OnUpdateSelected, event);
    if (keys.move != Vec2()) {
        MoveEvent move;
        move.direction = keys.move;
        Send(selected_, &MoveHandler::OnMove, move);
    }
    // The player can't see what is selected, and pressing it may cost something: so the mouse must be on it, too.
    const bool isPointedAt =
        !pointers_.empty() && Listener<PointerClickHandler>(pointers_.front()->event.hit) == selected_;
    if (keys.submit && isPointedAt) Send(selected_, &SubmitHandler::OnSubmit, event);
}

void EventSystem::ProcessInput() {
    const Input& input = TheInput();
    std::vector<PointerState> pointers;
    for (const Touch& touch : input.Touches())
        pointers.push_back(
            {touch.id, touch.position, touch.phase < TouchPhase::Ended, touch.phase == TouchPhase::Cancelled, {}});
    if (pointers.empty() && input.HasMouse()) pointers.push_back({0, input.PointerPosition()});
    if (!pointers.empty()) pointers.front().scroll = input.Scroll();

    auto went = [&](Key key) { return input.KeyDown(key) ? 1.0f : 0.0f; };
    Process(pointers,
            {{went(Key::Right) - went(Key::Left), went(Key::Up) - went(Key::Down)}, input.KeyDown(Key::Return)});
}

void UpdatePointerEvents() {
    if (Ref<EventSystem> system = EventSystem::Current()) system->ProcessInput();
}

}

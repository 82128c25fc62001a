#include "engine/ui/Gui.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/ui/GuiLayout.hpp"
#include "engine/ui/GuiPainter.hpp"
#include "engine/ui/Rectangles.hpp"
#include <numeric>

namespace engine {
namespace {

constexpr float DragDistance = 10, WheelStep = 80;

// Pixels per unit, before a component's scale.
float UnitSize() {
    constexpr float SmallWidth = 540, SmallHeight = 960;
    const Screen& screen = TheScreen();
    return std::max(1.0f, std::min(static_cast<float>(screen.Width()) / SmallWidth,
                                   static_cast<float>(screen.Height()) / SmallHeight));
}

}

Gui::Gui() : layout_(new Layout), painter_(new GuiPainter) {}
Gui::~Gui() = default;

Gui& TheGui() {
    static Gui& gui = *new Gui;
    return gui;
}

Vec2 Gui::ScreenSize() {
    return Vec2(static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height())) / UnitSize();
}

void GuiComponent::OnEnabled() { TheGui().components_.push_back(this); }
void GuiComponent::OnDisabled() { std::erase(TheGui().components_, Ref<GuiComponent>(this)); }

void Gui::TakeInput() {
    events_.clear();
    if (components_.empty()) return;
    Input& input = TheInput();
    auto fromTop = [](Vec2 at) { return Vec2(at.x, static_cast<float>(TheScreen().Height()) - at.y); };
    std::vector<Touch> touches(input.Touches().begin(), input.Touches().end());
    for (const Touch& touch : touches)
        if (touch.phase == TouchPhase::Began && painter_->Covers(fromTop(touch.position))) input.Catch(touch.id);

    std::span<const Touch> mine = input.CaughtTouches().empty() ? input.Touches() : input.CaughtTouches();
    Vec2 pointer = fromTop(mine.empty() ? input.PointerPosition() : mine.front().position);
    auto add = [&](Pass pass) -> Event& {
        events_.push_back({.pass = pass, .pointer = pointer});
        return events_.back();
    };
    if (pointer != lastPointer_) add(Pass::PointerMove);
    if (!mine.empty() && mine.front().phase == TouchPhase::Began) add(Pass::PointerDown);
    if (!mine.empty() && mine.front().phase >= TouchPhase::Ended) add(Pass::PointerUp);
    if (painter_->Covers(pointer)) input.CatchScroll();
    if (typing_ != Id()) input.CatchKeys();
    const Input::OtherInput& caught = input.Caught();
    if (caught.scroll != Vec2()) add(Pass::Wheel).wheel = caught.scroll;
    for (const KeyEvent& key : caught.keys) add(key.down ? Pass::KeyDown : Pass::KeyUp).key = key;
    if (!caught.typed.empty()) add(Pass::Text).text = caught.typed;
}

void Gui::Update() {
    if (components_.empty()) return painter_->Finish();
    if (!skin.font) skin.font = new Font("Gui", {});
    events_.push_back({.pass = Pass::Draw});
    fieldSeen_ = false;
    for (const Event& event : std::exchange(events_, {})) {
        Vec2 pointer = event.pass == Pass::Draw ? lastPointer_ : event.pointer;
        for (const Ref<GuiComponent>& component : std::vector(components_)) {
            event_ = event;
            event_.pointer = pointer;
            if (component && component->Active()) Run(*component);
        }
        // A press ends everywhere, even outside its control.
        if (event.pass == Pass::PointerUp) pressed_ = dragged_ = {};
        lastPointer_ = pointer;
    }
    if (!fieldSeen_) StopTyping();
    painter_->Finish();
}

void Gui::Run(GuiComponent& component) {
    component_ = component.Number();
    scale_ = component.GuiScale() * UnitSize();
    movement_ = (event_.pointer - lastPointer_) / scale_;
    event_.pointer = event_.pointer / scale_;
    Pass pass = event_.pass;
    CallHook(component, "OnGui", [&] {
        event_.pass = Pass::Measure;
        layout_->parts.clear();
        layout_->Start(scale_);
        component.OnGui();
        layout_->Stack(Layout::None, layout_->views.front().window.height);

        event_.pass = pass;
        layout_->Start(scale_);
        if (component.Active()) component.OnGui();
    });
}

// A part that wasn't there while measuring gets no room in this pass.
Rect Gui::Next(float height, float share) {
    Layout& layout = *layout_;
    Layout::View& view = layout.views.back();
    if (event_.pass == Pass::Measure) layout.parts.push_back({view.part, height, share});
    std::size_t part = layout.next++;
    float left = view.left, width = view.Width();
    if (!view.widths.empty()) {
        view.left += width;
        view.widths.pop_back();
    }
    if (event_.pass == Pass::Measure || part >= layout.parts.size()) return {};
    return {left, view.top + layout.parts[part].top, width, layout.parts[part].height};
}

Gui::Id Gui::Last() const { return {component_, layout_->next - 1}; }

void Gui::Space(float height) { Next(height); }
void Gui::FlexibleSpace() { Next(0, 1); }

Vec2 Gui::BeginScrollView(Vec2 position, float height) {
    const Layout::View outer = layout_->views.back();
    Rect window = Next(height, height > 0 ? 0 : 1);
    Id id = Last();
    if (event_.pass == Pass::Measure) layout_->parts.back().scrolls = true;
    float content = id.part < layout_->parts.size() ? layout_->parts[id.part].content : 0;
    if (event_.pass == Pass::PointerDown && PointerOn(window)) {
        dragged_ = id;
        pressedAt_ = event_.pointer;
        scrolling_ = false;
    }
    if (event_.pass == Pass::PointerMove && dragged_ == id) {
        scrolling_ |= Distance(event_.pointer, pressedAt_) > DragDistance;
        // A drag doesn't press buttons.
        if (scrolling_) pressed_ = {};
        if (scrolling_) position.y -= movement_.y;
    }
    if (event_.pass == Pass::Wheel && PointerOn(window)) position.y -= event_.wheel.y * WheelStep;
    if (event_.pass != Pass::Measure)
        position.y = std::clamp(position.y, 0.0f, std::max(content - window.height, 0.0f));
    layout_->views.push_back({.part = id.part,
                              .window = Intersection(window, outer.window),
                              .left = window.x,
                              .top = window.y - position.y,
                              .width = outer.Width()});
    return position;
}

void Gui::EndScrollView() {
    if (layout_->views.size() > 1) layout_->views.pop_back();
}

void Gui::BeginRow(std::vector<float> widths) {
    const Layout::View outer = layout_->views.back();
    Rect place = Next(0);
    float left = outer.Width() - std::accumulate(widths.begin(), widths.end(), 0.0f);
    auto sharing = static_cast<float>(std::ranges::count(widths, 0.0f));
    for (float& width : widths)
        if (width == 0) width = std::max(left, 0.0f) / sharing;
    std::ranges::reverse(widths);
    layout_->views.push_back(
        {.part = Last().part, .window = outer.window, .left = place.x, .top = place.y, .widths = std::move(widths)});
}

void Gui::EndRow() {
    std::size_t row = layout_->views.back().part;
    layout_->views.pop_back();
    if (event_.pass != Pass::Measure) return;
    float height = 0;
    for (std::size_t i = row + 1; i < layout_->parts.size(); ++i)
        if (layout_->parts[i].view == row) height = std::max(height, layout_->parts[i].height);
    layout_->parts[row].height = height;
}

void Gui::BeginBox() {
    const Layout::View outer = layout_->views.back();
    Rect place = Next(0);
    Paint(place, {}, skin.box, false);
    float padding = skin.box.padding;
    layout_->views.push_back({.part = Last().part,
                              .window = outer.window,
                              .left = place.x + padding,
                              .top = place.y + padding,
                              .width = outer.Width() - 2 * padding});
}

void Gui::EndBox() {
    std::size_t box = layout_->views.back().part;
    layout_->views.pop_back();
    if (event_.pass == Pass::Measure) layout_->parts[box].height = layout_->Stack(box, 0) + 2 * skin.box.padding;
}

Rect Gui::BeginWindow(Rect place, const std::string& title, const GuiStyle& titleStyle, float titleHeight) {
    constexpr float InReach = 40;
    if (event_.pass == Pass::Measure) layout_->parts.push_back({Layout::Floating, place.height, 0});
    ++layout_->next;
    Id id = Last();
    Rect screen = layout_->views.front().window;
    if (event_.pass == Pass::PointerDown && Rect{place.x, place.y, place.width, titleHeight}.Contains(event_.pointer))
        dragged_ = id;
    if (event_.pass == Pass::PointerMove && dragged_ == id) {
        place.x += movement_.x;
        place.y += movement_.y;
    }
    // The screen may have become smaller.
    place.x = std::clamp(place.x, InReach - place.width, std::max(screen.width - InReach, 0.0f));
    place.y = std::clamp(place.y, 0.0f, std::max(screen.height - InReach, 0.0f));
    layout_->views.push_back({.part = id.part, .window = place, .left = place.x, .top = place.y, .width = place.width});
    Paint(place, {}, skin.window, false);
    Label(title, titleStyle, titleHeight);
    return place;
}

void Gui::EndWindow() {
    const Layout::View& window = layout_->views.back();
    if (event_.pass == Pass::Measure) layout_->Stack(window.part, window.window.height);
    layout_->views.pop_back();
}

}

#include "engine/ui/Gui.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "engine/text/TextLayout.hpp"
#include "engine/ui/GuiPainter.hpp"
#include <SDL.h>

namespace engine {
namespace {

constexpr float DragDistance = 10, WheelStep = 80;
constexpr std::size_t None = SIZE_MAX;

}

// Filled while measuring, read in the pass that follows. All lengths count from the upper left corner.
struct Gui::Layout {
    struct Part {
        std::size_t view; // the scroll view around it, or none
        float height, share;
        float top = 0;     // within the content of its view
        float content = 0; // the height of a scroll view's own content
    };
    // Where the parts of the innermost scroll view stand in this pass.
    struct View {
        std::size_t part = None;
        Rect window;
        float top = 0;
    };
    std::vector<Part> parts;
    std::vector<View> views;
    std::size_t next = 0;

    void Start() {
        views = {{None, {0, 0, static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height())}, 0}};
        next = 0;
    }
    // Stacks the parts of one view and answers their height.
    float Stack(std::size_t view, float room) {
        float fixed = 0, shares = 0, top = 0;
        for (const Part& part : parts)
            if (part.view == view) fixed += part.height, shares += part.share;
        float left = std::max(room - fixed, 0.0f);
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (parts[i].view != view) continue;
            if (shares > 0) parts[i].height += left * parts[i].share / shares;
            parts[i].top = top;
            top += parts[i].height;
            parts[i].content = Stack(i, 0);
        }
        return top;
    }
};

Gui::Gui() : layout_(new Layout), painter_(new GuiPainter) {}
Gui::~Gui() = default;

Gui& TheGui() {
    static Gui& gui = *new Gui;
    return gui;
}

void GuiComponent::OnEnabled() { TheGui().components_.push_back(this); }
void GuiComponent::OnDisabled() { std::erase(TheGui().components_, Ref<GuiComponent>(this)); }

void Gui::Update() {
    if (components_.empty()) return painter_->Finish();
    if (!skin.font) skin.font = new Font("Gui", {});

    const Input& input = TheInput();
    Vec2 pointer{input.PointerPosition().x, static_cast<float>(TheScreen().Height()) - input.PointerPosition().y};
    std::vector<Event> events;
    auto add = [&](Pass pass) -> Event& {
        events.push_back({.pass = pass, .pointer = pointer});
        return events.back();
    };
    if (pointer != lastPointer_) add(Pass::PointerMove);
    if (input.PointerDown()) add(Pass::PointerDown);
    if (input.PointerUp()) add(Pass::PointerUp);
    if (input.Scroll() != Vec2()) add(Pass::Wheel).wheel = input.Scroll();
    for (const KeyEvent& key : input.KeyEvents()) add(key.down ? Pass::KeyDown : Pass::KeyUp).key = key;
    if (!input.TypedText().empty()) add(Pass::Text).text = input.TypedText();
    add(Pass::Draw);

    for (const Event& event : events) {
        for (const Ref<GuiComponent>& component : std::vector(components_)) {
            event_ = event;
            if (component && component->Active()) Run(*component);
        }
        // A press ends everywhere, also beside the control.
        if (event.pass == Pass::PointerUp) pressed_ = dragged_ = {};
        if (event.pass != Pass::Draw) lastPointer_ = pointer;
    }
    painter_->Finish();
}

void Gui::Run(GuiComponent& component) {
    component_ = component.Number();
    Pass pass = event_.pass;
    try {
        event_.pass = Pass::Measure;
        layout_->parts.clear();
        layout_->Start();
        component.OnGui();
        layout_->Stack(None, layout_->views.front().window.height);

        event_.pass = pass;
        layout_->Start();
        if (component.Active()) component.OnGui();
    } catch (...) {
        LogError("The GUI of " + std::string(component.Class().name), std::current_exception());
    }
}

// What was not there while measuring has no room in this pass.
Rect Gui::Next(float height, float share) {
    Layout& layout = *layout_;
    const Layout::View& view = layout.views.back();
    if (event_.pass == Pass::Measure) layout.parts.push_back({view.part, height, share});
    std::size_t part = layout.next++;
    if (event_.pass == Pass::Measure || part >= layout.parts.size()) return {};
    return {view.window.x, view.top + layout.parts[part].top, view.window.width, layout.parts[part].height};
}

Gui::Id Gui::Last() const { return {component_, layout_->next - 1}; }

float Gui::HeightOf(const std::string& text, const GuiStyle& style, float height) const {
    if (height > 0 || event_.pass != Pass::Measure) return height;
    TextStyle measured{.font = skin.font, .size = style.fontSize};
    float width = layout_->views.back().window.width - 2 * style.padding;
    return std::max(MeasureText(text, measured, width).y, style.fontSize * measured.lineSpacing) + 2 * style.padding;
}

void Gui::Label(const std::string& text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    if (event_.pass == Pass::Draw) painter_->Draw(layout_->views.back().window, place, text, style, false);
}

bool Gui::Button(const std::string& text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    bool on = place.Contains(event_.pointer) && layout_->views.back().window.Contains(event_.pointer);
    if (event_.pass == Pass::PointerDown && on) pressed_ = Last();
    if (event_.pass == Pass::Draw)
        painter_->Draw(layout_->views.back().window, place, text, style, on && pressed_ == Last());
    return event_.pass == Pass::PointerUp && on && pressed_ == Last();
}

std::string Gui::TextField(std::string text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    bool typing = typing_ == Last();
    switch (event_.pass) {
    case Pass::PointerDown:
        if (place.Contains(event_.pointer) && layout_->views.back().window.Contains(event_.pointer)) {
            typing_ = Last();
            SDL_StartTextInput();
        } else if (typing) {
            typing_ = {};
        }
        break;
    case Pass::Text:
        if (typing) text += event_.text;
        break;
    case Pass::KeyDown:
        if (typing && event_.key.key == Key::Backspace && !text.empty()) {
            std::u32string characters = ToCharacters(text);
            characters.pop_back();
            text.clear();
            for (char32_t character : characters) AppendCharacter(text, character);
        }
        break;
    case Pass::Draw:
        painter_->Draw(layout_->views.back().window, place, typing ? text + "|" : text, style, typing);
        break;
    default:
        break;
    }
    return text;
}

void Gui::Space(float height) { Next(height); }
void Gui::FlexibleSpace() { Next(0, 1); }

Vec2 Gui::BeginScrollView(Vec2 position, float height) {
    Rect window = Next(height, height > 0 ? 0 : 1);
    Id id = Last();
    float content = id.part < layout_->parts.size() ? layout_->parts[id.part].content : 0;
    if (event_.pass == Pass::PointerDown && window.Contains(event_.pointer)) {
        dragged_ = id;
        pressedAt_ = event_.pointer;
        scrolling_ = false;
    }
    if (event_.pass == Pass::PointerMove && dragged_ == id) {
        scrolling_ |= Distance(event_.pointer, pressedAt_) > DragDistance;
        // A drag presses no button.
        if (scrolling_) pressed_ = {};
        if (scrolling_) position.y -= event_.pointer.y - lastPointer_.y;
    }
    if (event_.pass == Pass::Wheel && window.Contains(event_.pointer)) position.y -= event_.wheel.y * WheelStep;
    if (event_.pass != Pass::Measure)
        position.y = std::clamp(position.y, 0.0f, std::max(content - window.height, 0.0f));
    if (event_.pass == Pass::Measure) window.width = layout_->views.back().window.width;
    layout_->views.push_back({id.part, window, window.y - position.y});
    return position;
}

void Gui::EndScrollView() {
    if (layout_->views.size() > 1) layout_->views.pop_back();
}

}

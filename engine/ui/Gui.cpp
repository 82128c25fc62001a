#include "engine/ui/Gui.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "engine/text/TextLayout.hpp"
#include "engine/ui/GuiPainter.hpp"
#include <SDL.h>
#include <algorithm>
#include <numeric>

namespace engine {
namespace {

constexpr float DragDistance = 10, WheelStep = 80;
constexpr std::size_t None = SIZE_MAX, Floating = SIZE_MAX - 1;

}

// Filled while measuring, read in the pass that follows. All lengths count from the upper left corner.
struct Gui::Layout {
    struct Part {
        std::size_t view; // the scroll view, row or window around it, or none
        float height, share;
        bool row = false;
        float top = 0;     // within the content of its view
        float content = 0; // the height of a scroll view's own content
    };
    // Where the parts of the innermost scroll view stand in this pass.
    struct View {
        std::size_t part = None;
        Rect window;
        float top = 0;
        // Of a row: the widths of its parts that are still to come, the next one last.
        std::vector<float> widths = {};
        float left = 0;
        float Width() const { return widths.empty() ? window.width : widths.back(); }
    };
    std::vector<Part> parts;
    std::vector<View> views;
    std::size_t next = 0;

    void Start(float scale) {
        views = {{.window = {0, 0, static_cast<float>(TheScreen().Width()) / scale,
                             static_cast<float>(TheScreen().Height()) / scale}}};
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
            if (!parts[i].row) parts[i].content = Stack(i, parts[i].height);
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
    scale_ = component.GuiScale();
    movement_ = (event_.pointer - lastPointer_) / scale_;
    event_.pointer = event_.pointer / scale_;
    Pass pass = event_.pass;
    try {
        event_.pass = Pass::Measure;
        layout_->parts.clear();
        layout_->Start(scale_);
        component.OnGui();
        layout_->Stack(None, layout_->views.front().window.height);

        event_.pass = pass;
        layout_->Start(scale_);
        if (component.Active()) component.OnGui();
    } catch (...) {
        LogError("The GUI of " + std::string(component.Class().name), std::current_exception());
    }
}

// What was not there while measuring has no room in this pass.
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
    return {view.window.x + left, view.top + layout.parts[part].top, width, layout.parts[part].height};
}

bool Gui::PointerOn(const Rect& place) const {
    return place.Contains(event_.pointer) && layout_->views.back().window.Contains(event_.pointer);
}

void Gui::Paint(const Rect& place, const std::string& text, const GuiStyle& style, bool pressed) {
    if (event_.pass != Pass::Draw) return;
    auto pixels = [this](const Rect& rect) {
        return Rect{rect.x * scale_, rect.y * scale_, rect.width * scale_, rect.height * scale_};
    };
    GuiStyle scaled = style;
    scaled.fontSize *= scale_;
    scaled.padding *= scale_;
    Rect seen = layout_->views.back().window;
    if (style.oneLine) {
        float left = std::max(seen.x, place.x), right = std::min(seen.Max().x, place.Max().x);
        seen.x = left;
        seen.width = std::max(right - left, 0.0f);
    }
    painter_->Draw(pixels(seen), pixels(place), text, scaled, pressed);
}

Gui::Id Gui::Last() const { return {component_, layout_->next - 1}; }

float Gui::HeightOf(const std::string& text, const GuiStyle& style, float height) const {
    if (height > 0 || event_.pass != Pass::Measure) return height;
    TextStyle measured{.font = skin.font, .size = style.fontSize};
    float width = layout_->views.back().Width() - 2 * style.padding;
    return std::max(MeasureText(text, measured, width).y, style.fontSize * measured.lineSpacing) + 2 * style.padding;
}

void Gui::Label(const std::string& text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    Paint(place, text, style, false);
}

bool Gui::Button(const std::string& text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    bool on = PointerOn(place);
    if (event_.pass == Pass::PointerDown && on) pressed_ = Last();
    Paint(place, text, style, on && pressed_ == Last());
    return event_.pass == Pass::PointerUp && on && pressed_ == Last();
}

std::string Gui::TextField(std::string text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    bool typing = typing_ == Last();
    switch (event_.pass) {
    case Pass::PointerDown:
        if (PointerOn(place)) {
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
    case Pass::Draw: Paint(place, typing ? text + "|" : text, style, typing); break;
    default: break;
    }
    return text;
}

bool Gui::RepeatButton(const std::string& text, float height) {
    Button(text, height);
    return event_.pass == Pass::Draw && pressed_ == Last();
}

int Gui::Toolbar(int selected, const std::vector<std::string>& captions, float height) {
    constexpr float LettersInTab = 7; // as many high letters are as wide as "Environment"
    GuiStyle plain = skin.button;
    float width = layout_->views.back().window.width / static_cast<float>(std::max<std::size_t>(captions.size(), 1));
    plain.fontSize = std::min(plain.fontSize, width / LettersInTab);
    plain.padding = 0;
    GuiStyle marked = plain;
    marked.background = marked.pressed;
    int chosen = selected;
    BeginRow(std::vector<float>(captions.size()));
    for (int i = 0; i < static_cast<int>(captions.size()); ++i)
        if (Button(captions[i], i == selected ? marked : plain, height)) chosen = i;
    EndRow();
    return chosen;
}

float Gui::Slider(float value, float least, float most, float height) {
    constexpr float Knob = 24;
    Rect place = Next(height);
    if (event_.pass == Pass::PointerDown && PointerOn(place)) dragged_ = Last();
    bool moves = event_.pass == Pass::PointerDown || event_.pass == Pass::PointerMove;
    float room = std::max(place.width - Knob, 1.0f);
    if (moves && dragged_ == Last())
        value = least + std::clamp((event_.pointer.x - place.x - Knob / 2) / room, 0.0f, 1.0f) * (most - least);
    float share = most > least ? std::clamp((value - least) / (most - least), 0.0f, 1.0f) : 0;
    Paint({place.x, place.y + height / 3, place.width, height / 3}, {}, skin.textField, false);
    Paint({place.x + share * room, place.y + 2, Knob, height - 4}, {}, skin.button, true);
    return value;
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
        if (scrolling_) position.y -= movement_.y;
    }
    if (event_.pass == Pass::Wheel && window.Contains(event_.pointer)) position.y -= event_.wheel.y * WheelStep;
    if (event_.pass != Pass::Measure)
        position.y = std::clamp(position.y, 0.0f, std::max(content - window.height, 0.0f));
    if (event_.pass == Pass::Measure) window.width = layout_->views.back().window.width;
    layout_->views.push_back({.part = id.part, .window = window, .top = window.y - position.y});
    return position;
}

void Gui::EndScrollView() {
    if (layout_->views.size() > 1) layout_->views.pop_back();
}

void Gui::BeginRow(std::vector<float> widths) {
    Rect place = Next(0);
    if (event_.pass == Pass::Measure) layout_->parts.back().row = true;
    const Layout::View& outer = layout_->views.back();
    float left = outer.window.width - std::accumulate(widths.begin(), widths.end(), 0.0f);
    auto sharing = static_cast<float>(std::ranges::count(widths, 0.0f));
    for (float& width : widths)
        if (width == 0) width = std::max(left, 0.0f) / sharing;
    std::ranges::reverse(widths);
    layout_->views.push_back(
        {.part = Last().part, .window = outer.window, .top = place.y, .widths = std::move(widths)});
}

void Gui::EndRow() {
    std::size_t row = layout_->views.back().part;
    layout_->views.pop_back();
    if (event_.pass != Pass::Measure) return;
    float height = 0;
    for (const Layout::Part& part : layout_->parts)
        if (part.view == row) height = std::max(height, part.height);
    layout_->parts[row].height = height;
}

Rect Gui::BeginWindow(Rect place, const std::string& title, const GuiStyle& titleStyle, float titleHeight) {
    constexpr float InReach = 40;
    if (event_.pass == Pass::Measure) layout_->parts.push_back({Floating, place.height, 0});
    ++layout_->next;
    Id id = Last();
    Rect screen = layout_->views.front().window;
    if (event_.pass == Pass::PointerDown && Rect{place.x, place.y, place.width, titleHeight}.Contains(event_.pointer))
        dragged_ = id;
    if (event_.pass == Pass::PointerMove && dragged_ == id) {
        place.x = std::clamp(place.x + movement_.x, InReach - place.width, std::max(screen.width - InReach, 0.0f));
        place.y = std::clamp(place.y + movement_.y, 0.0f, std::max(screen.height - InReach, 0.0f));
    }
    layout_->views.push_back({.part = id.part, .window = place, .top = place.y});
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

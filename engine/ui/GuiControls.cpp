#include "engine/base/Text.hpp"
#include "engine/ui/GuiLayout.hpp"
#include "engine/ui/GuiPainter.hpp"
#include "engine/ui/Rectangles.hpp"
#include <SDL.h>

namespace engine {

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
    if (style.oneLine) seen = Intersection(seen, {place.x, seen.y, place.width, seen.height});
    painter_->Draw(pixels(seen), pixels(place), text, scaled, pressed);
}

void Gui::Fill(const Rect& place, const Color& color) { Paint(place, {}, {.background = color}, false); }

float Gui::HeightOf(const std::string& text, const GuiStyle& style, float height) {
    if (height > 0 || event_.pass != Pass::Measure) return height;
    GuiStyle scaled = style;
    scaled.fontSize *= scale_;
    float width = (layout_->views.back().Width() - 2 * style.padding) * scale_;
    return painter_->Measure(text, scaled, width).y / scale_ + 2 * style.padding;
}

void Gui::Label(const std::string& text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    Paint(place, text, style, false);
}

bool Gui::Button(const std::string& text, const GuiStyle& style, float height) {
    Rect place = Next(HeightOf(text, style, height));
    bool on = PointerOn(place);
    if (event_.pass == Pass::PointerDown && on) pressed_ = Last();
    float edge = style.oneLine ? 0 : 1; // separates neighbours
    Paint({place.x + edge, place.y + edge, place.width - 2 * edge, place.height - 2 * edge}, text, style,
          on && pressed_ == Last());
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
            StopTyping();
        }
        break;
    case Pass::Text:
        if (typing) text += event_.text;
        break;
    case Pass::KeyDown:
        if (typing && event_.key.key == Key::Return) StopTyping();
        if (typing && event_.key.key == Key::Backspace && !text.empty()) {
            std::u32string characters = ToCharacters(text);
            characters.pop_back();
            text.clear();
            for (char32_t character : characters) AppendCharacter(text, character);
        }
        break;
    case Pass::Draw:
        fieldSeen_ |= typing;
        Paint(place, typing ? text + "|" : text, style, typing);
        break;
    default: break;
    }
    return text;
}

void Gui::StopTyping() {
    if (typing_ == Id()) return;
    typing_ = {};
    if (SDL_HasScreenKeyboardSupport()) SDL_StopTextInput();
}

bool Gui::Toggle(bool on, const std::string& text, float height) {
    GuiStyle marked = skin.button;
    marked.background = marked.pressed;
    return Button(text, on ? marked : skin.button, height) ? !on : on;
}

bool Gui::RepeatButton(const std::string& text, float height) {
    Button(text, height);
    return event_.pass == Pass::Draw && pressed_ == Last();
}

int Gui::Toolbar(int selected, const std::vector<std::string>& captions, float height) {
    constexpr float Padding = 8;
    GuiStyle marked = skin.button;
    marked.background = marked.pressed;
    GuiStyle line{.fontSize = skin.button.fontSize * scale_, .oneLine = true};
    float widest = 1;
    for (const std::string& caption : captions)
        widest = std::max(widest, painter_->Measure(caption, line, 0).x / scale_ + 2 * Padding);
    std::size_t count = captions.size();
    std::size_t most = std::max<std::size_t>(1, static_cast<std::size_t>(layout_->views.back().Width() / widest));
    std::size_t lines = (count + most - 1) / most, inLine = lines > 0 ? (count + lines - 1) / lines : 0;

    int chosen = selected;
    for (std::size_t first = 0; first < count; first += inLine) {
        std::size_t end = std::min(first + inLine, count);
        BeginRow(std::vector<float>(end - first));
        for (std::size_t i = first; i < end; ++i)
            if (Button(captions[i], static_cast<int>(i) == selected ? marked : skin.button, height))
                chosen = static_cast<int>(i);
        EndRow();
    }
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

Gui::Area Gui::FreeArea(float height) {
    Area area{.place = Next(height)};
    if (event_.pass == Pass::PointerDown && PointerOn(area.place)) dragged_ = Last();
    area.held = dragged_ == Last();
    area.pointer = event_.pointer - area.place.Min();
    area.movement = movement_;
    return area;
}

}

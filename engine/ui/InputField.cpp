#include "engine/ui/InputField.hpp"
#include "engine/base/Text.hpp"
#include "engine/input/Input.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/RectQueries.hpp"
#include <SDL.h>

namespace engine {
namespace {

constexpr double BlinkTime = 0.5;

std::size_t Before(std::string_view text, std::size_t at) {
    while (at > 0 && (text[--at] & 0xC0) == 0x80) {}
    return at;
}
std::size_t After(std::string_view text, std::size_t at) {
    if (at < text.size()) NextCharacter(text, at);
    return at;
}

}

void InputField::SetText(std::string text) {
    for (std::size_t end = 0, count = 0; characterLimit_ > 0 && end < text.size(); end = After(text, end))
        if (count++ == static_cast<std::size_t>(characterLimit_)) text.resize(end);
    if (text == value_) return;
    value_ = std::move(text);
    at_ = std::min(at_, value_.size());
    Show();
    changed(value_);
}

void InputField::SetCharacterLimit(int limit) {
    characterLimit_ = limit;
    SetText(value_);
}

void InputField::OnEnabled() {
    Selectable::OnEnabled();
    if (text_) {
        text_->SetRichText(false);
        text_->SetWrap(false);
    }
    Show();
}
void InputField::OnDisabled() {
    Selectable::OnDisabled();
    End();
}

void InputField::Show() {
    unfinished_ = editing_ ? TheInput().composition : "";
    std::string seen = value_;
    seen.insert(at_, unfinished_);
    if (text_) text_->SetText(seen);
    if (hint_) hint_->SetActive(seen.empty());
    cursorSince_ = Time().UnscaledTime();
    PlaceCursor();
}

void InputField::PlaceCursor() {
    if (!cursor_ || !text_) return;
    bool lit = std::fmod(Time().UnscaledTime() - cursorSince_, 2 * BlinkTime) < BlinkTime;
    cursor_->SetActive(editing_ && lit);
    Rect area = text_->Area().Rectangle();
    // Without letters, the layout has no line to place the cursor in.
    const bool empty = text_->GetText().empty();
    Vec2 place = empty ? Vec2(text_->Align() == TextAlign::Center ? area.width / 2 : 0, area.height / 2)
                       : text_->Layout().Cursor(at_ + unfinished_.size());
    float middle = empty ? place.y : place.y + text_->Layout().CapHeight() / 2;
    cursor_->transform.SetPosition(text_->Node().transform.ToWorld(Vec2(area.x + place.x, area.y + middle)));
}

void InputField::Begin() {
    if (!Interactable()) return;
    // Brings up the phone's keyboard. Repeated on every tap, because the player can dismiss the keyboard.
    SDL_StartTextInput();
    if (!std::exchange(editing_, true)) Show();
}

void InputField::End() {
    if (!std::exchange(editing_, false)) return;
    SDL_StopTextInput(); // makes an input method drop what it is composing
    if (!SDL_HasScreenKeyboardSupport()) SDL_StartTextInput();
    std::string text = value_;
    text.insert(at_, std::exchange(TheInput().composition, {}));
    Ref<InputField> self = this;
    SetText(text);
    if (!self) return;
    Show();
    ended(value_);
}

void InputField::OnPointerClick(PointerEvent& event) {
    Begin();
    std::optional<Vec2> touched =
        text_ ? ScreenToLocal(text_->Node(), event.position, event.eventCamera) : std::nullopt;
    at_ = value_.size();
    if (!editing_ || !touched) return;
    float x = touched->x - text_->Area().Rectangle().x, nearest = 1e30f;
    for (std::size_t at = 0;; at = After(value_, at)) {
        float distance = std::abs(text_->Layout().Cursor(at).x - x);
        if (distance < nearest) {
            nearest = distance;
            at_ = at;
        }
        if (at >= value_.size()) break;
    }
    Show();
}

void InputField::OnUpdateSelected(UIEvent&) {
    if (!editing_) return;
    std::string text = value_;
    std::size_t at = at_;
    const Input& input = TheInput();
    std::size_t typed = 0;
    auto typeUntil = [&](std::size_t end) {
        text.insert(at, input.TypedText(), typed, end - typed);
        at += end - std::exchange(typed, end);
    };
    bool done = false;
    for (const KeyEvent& key : input.KeyEvents()) {
        if (!key.down) continue;
        typeUntil(key.typedBefore);
        std::size_t before = Before(text, at), after = After(text, at);
        switch (key.key) {
        case Key::Backspace:
            text.erase(before, at - before);
            at = before;
            break;
        case Key::Delete: text.erase(at, after - at); break;
        case Key::Left: at = before; break;
        case Key::Right: at = after; break;
        case Key::Home: at = 0; break;
        case Key::End: at = text.size(); break;
        case Key::Return: done = true; break;
        default: break;
        }
    }
    typeUntil(input.TypedText().size());
    bool moved = at != at_;
    at_ = at;
    Ref<InputField> self = this;
    SetText(text);
    if (!self) return;
    at_ = std::min(at, value_.size());
    if (moved || unfinished_ != input.composition)
        Show();
    else
        PlaceCursor();
    if (done) End();
}

}

#include "framework/ui/lang/TextSpaceSetting.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/SceneObject.hpp"

namespace GameFramework {
namespace {

constexpr std::u32string_view StaysWithTheLastLetter = U",。’'！%>/";

}

void TextSpaceSetting::OnCreated() {
    text_ = Get<Text>();
    width_ = Node().transform.Rect().Size().x;
}

void TextSpaceSetting::OnEnabled() {
    if (text_) text_->textChanged.Add(this, &TextSpaceSetting::Space);
}

void TextSpaceSetting::OnDisabled() {
    if (!text_) return;
    text_->textChanged.Remove(this, &TextSpaceSetting::Space);
    if (source_) text_->SetText(*source_);
}

void TextSpaceSetting::Space() {
    if (isWriting_ || !text_) return;
    source_ = text_->GetText();
    isWriting_ = true;
    text_->SetText(Spaced(*source_));
    isWriting_ = false;
}

std::string TextSpaceSetting::Spaced(const std::string& source) const {
    Ref<Font> font = text_->GetFont();
    if (!font) return source;
    std::string spaced;
    float width = 0;
    bool isTag = false;
    for (std::size_t at = 0; at < source.size();) {
        const char32_t letter = NextCharacter(source, at);
        const float advance = font->Advance(letter, text_->Size());
        if (letter == U'\n') width = 0;
        if (letter == U'<' || isTag) {
            isTag = letter != U'>';
        } else if (letter != U'\n') {
            width += advance;
            const bool mayBreak = !IsWhiteSpace(letter) && !IsNumber(letter) &&
                                  StaysWithTheLastLetter.find(letter) == std::u32string_view::npos;
            if (width > width_ && mayBreak) {
                spaced += ' ';
                width = advance;
            }
        }
        AppendCharacter(spaced, letter);
    }
    return spaced;
}

}

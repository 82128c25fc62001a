#include "engine/text/Font.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/data/Json.hpp"
#include "engine/text/GlyphAtlas.hpp"
#include "engine/text/SystemFonts.hpp"
#include "engine/text/TextLayout.hpp"
#include <algorithm>

namespace engine {
namespace {

// All living fonts, oldest first.
std::vector<const Font*>& Fonts() {
    static auto& fonts = *new std::vector<const Font*>;
    return fonts;
}

std::uint32_t fontState = 1;
std::string language = "en";
bool runsFromRight = false;

const Font* FindFont(const std::string& name) {
    auto hasName = [&](const Font* font) { return font->Alive() && font->Name() == name; };
    auto found = std::ranges::find_if(Fonts(), hasName);
    if (found != Fonts().end()) return *found;
    // Nothing has been drawn without this font yet, so no text is outdated.
    std::uint32_t state = fontState;
    const Font* loaded = LoadResource<Font>("Font/" + name).Get();
    fontState = state;
    return loaded;
}

}

Font::Font(std::string name, std::string file, FontOptions options)
    : Asset(std::move(name)), options_(std::move(options)) {
    if (!file.empty()) {
        face_ = std::make_unique<FontFace>(std::move(file), Name());
        face_->scale = options_.scale;
        face_->capHeight = options_.capHeight;
    }
    Fonts().push_back(this);
    ++fontState;
}

Font::~Font() {
    std::erase(Fonts(), this);
    ++fontState;
}

void Font::SetFallbackNames(std::vector<std::string> names) {
    if (names == options_.fallbacks) return;
    options_.fallbacks = std::move(names);
    ++fontState;
}

std::vector<std::string> Font::OtherFonts() const {
    std::vector<std::string> names = options_.languages.Get(language);
    names.insert(names.end(), options_.fallbacks.begin(), options_.fallbacks.end());
    for (const auto& [other, fonts] : options_.languages) names.insert(names.end(), fonts.begin(), fonts.end());
    return names;
}

void Font::Refresh() const {
    if (state_ == fontState) return;
    state_ = fontState;
    faceOf_.clear();
    faces_.clear();
    if (face_) faces_.push_back(face_.get());
    seen_ = {this};
    waiting_ = OtherFonts();
    std::ranges::reverse(waiting_);
}

bool Font::FindNextFace() const {
    while (!waiting_.empty()) {
        const Font* font = FindFont(waiting_.back());
        waiting_.pop_back();
        if (!font || std::ranges::find(seen_, font) != seen_.end()) continue;
        seen_.push_back(font);
        std::vector<std::string> names = font->OtherFonts();
        waiting_.insert(waiting_.end(), names.rbegin(), names.rend());
        if (!font->face_) continue;
        faces_.push_back(font->face_.get());
        return true;
    }
    return false;
}

const FontFace* Font::MainFace() const {
    Refresh();
    return !faces_.empty() || FindNextFace() ? faces_.front() : nullptr;
}

const FontFace* Font::FaceFor(char32_t character) const {
    Refresh();
    auto known = faceOf_.find(character);
    if (known != faceOf_.end()) return known->second;
    const FontFace* found = nullptr;
    for (std::size_t i = 0; !found && (i < faces_.size() || FindNextFace()); ++i)
        if (faces_[i]->GlyphOf(character)) found = faces_[i];
    if (!found) found = FindSystemFont(character);
    return faceOf_[character] = found ? found : MainFace();
}

float Font::Advance(char32_t character, float size) const {
    const FontFace* face = FaceFor(character);
    return face ? face->Advance(face->GlyphOf(character)) * face->scale * size : 0;
}

void Font::Prepare(std::string_view text) {
    TextLayout layout;
    layout.Set(text, {.font = this, .wrap = false}, {});
    for (const TextLayout::Glyph& glyph : layout.Glyphs()) TheGlyphAtlas().Get(*glyph.face, glyph.id);
}

void SetTextLanguage(std::string name, bool rightToLeft) {
    if (name == language && rightToLeft == runsFromRight) return;
    language = std::move(name);
    runsFromRight = rightToLeft;
    ++fontState;
}
const std::string& TextLanguage() { return language; }
bool TextRunsFromRight() { return runsFromRight; }
std::uint32_t FontState() { return fontState; }

AssetWriter WriteFont(std::string_view file, const FontOptions& options) {
    AssetWriter data;
    data.PutText(ToJson(options));
    data.PutText(file);
    return data;
}

MakeAsset ReadFont(const std::string& name, AssetReader& data) {
    FontOptions options;
    FromJson(data.GetText(), options);
    return [=, file = data.GetText()](const UsedAssets&) mutable { return new Font(name, std::move(file), options); };
}

}

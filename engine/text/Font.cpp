#include "engine/text/Font.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/text/GlyphAtlas.hpp"
#include "engine/text/SystemFonts.hpp"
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

const Font* FindFont(std::string_view name) {
    auto found = std::ranges::find_if(Fonts(), [&](const Font* font) { return font->Alive() && font->Name() == name; });
    return found == Fonts().end() ? nullptr : *found;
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

void Font::CollectFaces(std::vector<const Font*>& seen) const {
    if (std::ranges::find(seen, this) != seen.end()) return;
    seen.push_back(this);
    auto collect = [&](const std::vector<std::string>& names) {
        for (const std::string& name : names)
            if (const Font* font = FindFont(name)) font->CollectFaces(seen);
    };
    if (const std::vector<std::string>* names = options_.languages.Find(language)) collect(*names);
    collect(options_.fallbacks);
}

void Font::Refresh() const {
    if (state_ == fontState) return;
    state_ = fontState;
    faceOf_.clear();
    faces_.clear();
    std::vector<const Font*> fonts;
    CollectFaces(fonts);
    for (const Font* font : Fonts())
        if (font->Alive()) font->CollectFaces(fonts);
    for (const Font* font : fonts)
        if (font->face_) faces_.push_back(font->face_.get());
}

const FontFace* Font::MainFace() const {
    Refresh();
    return faces_.empty() ? nullptr : faces_.front();
}

const FontFace* Font::FaceFor(char32_t character) const {
    Refresh();
    auto [known, isNew] = faceOf_.try_emplace(character);
    if (isNew) {
        auto has = [&](const FontFace* face) { return face->GlyphOf(character) != 0; };
        auto found = std::ranges::find_if(faces_, has);
        known->second = found != faces_.end() ? *found : FindSystemFont(character);
        if (!known->second) known->second = MainFace();
    }
    return known->second;
}

float Font::Advance(char32_t character, float size) const {
    const FontFace* face = FaceFor(character);
    return face ? face->Advance(face->GlyphOf(character)) * face->scale * size : 0;
}

void Font::Prepare(std::string_view text) const {
    for (std::size_t at = 0; at < text.size();) {
        char32_t character = NextCharacter(text, at);
        if (const FontFace* face = FaceFor(character)) TheGlyphAtlas().Get(*face, face->GlyphOf(character));
    }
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
    return [=, file = data.GetText()](const UsedAssets&) { return new Font(name, file, options); };
}

}

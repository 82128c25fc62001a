#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/base/Fields.hpp"
#include "engine/base/OrderedMap.hpp"
#include <memory>
#include <unordered_map>

namespace engine {

class FontFace;

// How a font works together with the others.
struct FontOptions {
    // A text of size s is drawn s * scale high, so that capitals are equally high in all fonts.
    float scale = 1;
    // Of a capital, in em.
    float capHeight = 0.7f;
    // Fonts that draw the letters this one lacks, by asset name without folders, best first.
    std::vector<std::string> fallbacks;
    // The same for particular languages; these come first.
    OrderedMap<std::string, std::vector<std::string>> languages;
};
BOOST_DESCRIBE_STRUCT(FontOptions, (), (scale, capHeight, fallbacks, languages))

// What texts are drawn with: a TTF or OTF file, or no file at all. The second kind only names other fonts, so that one
// change switches all texts that use it:
//
//     new Font("baloo", file, {.scale = 1.12f, .capHeight = 0.61f});
//     Ref<Font> display = new Font("display", {}, {.fallbacks = {"baloo"}});
//     display->SetFallbackNames({"mplus", "baloo"});
//
// A letter is drawn by the first font that has it: this one, those of the current language, the fallbacks, those of the
// other languages, then the system's fonts. Named fonts are looked up among the loaded ones, then in the folder Font of
// the resources, from which they are loaded when a letter needs them. Unknown names do no harm.
class Font : public Asset {
public:
    Font(std::string name, std::string file, FontOptions options = {});
    ~Font() override;

    const std::vector<std::string>& FallbackNames() const { return options_.fallbacks; }
    void SetFallbackNames(std::vector<std::string> names);

    // How far a letter moves the next one at this text size. Neighbouring letters may be set a little closer, so use
    // TextLayout to measure whole texts.
    float Advance(char32_t character, float size) const;
    // Shapes and draws a text ahead of time, for a screen that must appear at once.
    void Prepare(std::string_view text);

    // The file that draws a letter. If no font has the letter, the first file draws its sign for missing letters. None
    // if there is no file at all.
    const FontFace* FaceFor(char32_t character) const;
    // The file that draws most letters; none if there is no file.
    const FontFace* MainFace() const;

private:
    std::vector<std::string> OtherFonts() const;
    void Refresh() const;
    bool FindNextFace() const;

    FontOptions options_;
    std::unique_ptr<FontFace> face_;
    // What is known about the other fonts as of state_: the faces found so far, and the names of fonts still to try.
    mutable std::uint32_t state_ = 0;
    mutable std::vector<const FontFace*> faces_;
    mutable std::vector<std::string> waiting_; // the next one last
    mutable std::vector<const Font*> seen_;
    mutable std::unordered_map<char32_t, const FontFace*> faceOf_;
};

// The language of all texts, by the names that the fonts use, and the direction of texts without letters, such as
// numbers. Texts on the screen change at once.
void SetTextLanguage(std::string language, bool rightToLeft = false);
const std::string& TextLanguage();
bool TextRunsFromRight();

// Changes whenever a font is added, removed or changed, or the language changes. Texts laid out before are outdated
// then.
std::uint32_t FontState();

// An asset of the kind "font" is the unchanged file with its options.
AssetWriter WriteFont(std::string_view file, const FontOptions& options);
MakeAsset ReadFont(const std::string& name, AssetReader& data);

}

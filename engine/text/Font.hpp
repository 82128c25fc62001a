#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/base/Fields.hpp"
#include "engine/base/OrderedMap.hpp"
#include <memory>
#include <unordered_map>

namespace engine {

class FontFace;

// How a font joins the others.
struct FontOptions {
    // A text of size s is drawn s * scale high, so that capitals are equally high in all fonts.
    float scale = 1;
    // Of a capital, in em.
    float capHeight = 0.7f;
    // Fonts that draw the letters this one lacks, by asset name without folders, best first.
    std::vector<std::string> fallbacks;
    // The same for single languages; these come first.
    OrderedMap<std::string, std::vector<std::string>> languages;
};
BOOST_DESCRIBE_STRUCT(FontOptions, (), (scale, capHeight, fallbacks, languages))

// What texts are drawn with: a TTF or OTF file, or no file at all. The second kind only names others, so that one change
// switches all texts that use it:
//
//     new Font("baloo", file, {.scale = 1.12f, .capHeight = 0.61f});
//     Ref<Font> display = new Font("display", {}, {.fallbacks = {"baloo"}});
//     display->SetFallbackNames({"mplus", "baloo"});
//
// A letter is drawn by the first font that has it: this one, those of the current language, the fallbacks, those of the
// other languages, then the fonts of the system. Named fonts are looked for among the loaded ones, then in the folder
// Font of the resources, where they are loaded when a letter needs them. Names that nobody has do no harm.
class Font : public Asset {
public:
    Font(std::string name, std::string file, FontOptions options = {});
    ~Font() override;

    const FontOptions& Options() const { return options_; }
    const std::vector<std::string>& FallbackNames() const { return options_.fallbacks; }
    void SetFallbackNames(std::vector<std::string> names);

    // How far a letter moves the next one at this text size. Letters that stand side by side may move a little closer:
    // TextLayout measures whole texts.
    float Advance(char32_t character, float size) const;
    // Shapes and draws a text ahead of time, for a screen that must appear at once.
    void Prepare(std::string_view text);

    // The file that draws a letter. Where no font has it, the first one shows its sign for missing letters; none when
    // there is no file at all.
    const FontFace* FaceFor(char32_t character) const;
    // The file that draws most letters; none when there is none.
    const FontFace* MainFace() const;

private:
    std::vector<std::string> OtherFonts() const;
    void Refresh() const;
    bool FindNextFace() const;

    FontOptions options_;
    std::unique_ptr<FontFace> face_;
    // What is known of the other fonts, at this state of them: faces that have joined, and names of those still to ask.
    mutable std::uint32_t state_ = 0;
    mutable std::vector<const FontFace*> faces_;
    mutable std::vector<std::string> waiting_; // the next one last
    mutable std::vector<const Font*> seen_;
    mutable std::unordered_map<char32_t, const FontFace*> faceOf_;
};

// The language of all texts, by the names that the fonts use, and the side from which texts without letters (numbers)
// run. Texts on screen follow at once.
void SetTextLanguage(std::string language, bool rightToLeft = false);
const std::string& TextLanguage();
bool TextRunsFromRight();

// Changes whenever a font comes, goes or changes, or the language does: texts laid out before are outdated.
std::uint32_t FontState();

// The asset kind "font" is such a file as it is, with its options.
AssetWriter WriteFont(std::string_view file, const FontOptions& options);
MakeAsset ReadFont(const std::string& name, AssetReader& data);

}

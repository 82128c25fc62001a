#include "engine/text/SystemFonts.hpp"
#include "engine/base/Log.hpp"
#include <fontconfig/fontconfig.h>
#include <map>

namespace engine {
namespace {

struct DestroyPattern {
    void operator()(FcPattern* pattern) const { FcPatternDestroy(pattern); }
    void operator()(FcCharSet* characters) const { FcCharSetDestroy(characters); }
};

}

const FontFace* FindSystemFont(char32_t character) {
    std::unique_ptr<FcCharSet, DestroyPattern> characters(FcCharSetCreate());
    FcCharSetAddChar(characters.get(), character);
    // Fonts in colour hold pictures, which no text can show.
    std::unique_ptr<FcPattern, DestroyPattern> wanted(FcPatternBuild(
        nullptr, FC_FAMILY, FcTypeString, "Noto Sans", FC_WEIGHT, FcTypeInteger, FC_WEIGHT_BOLD, FC_CHARSET,
        FcTypeCharSet, characters.get(), FC_OUTLINE, FcTypeBool, FcTrue, FC_COLOR, FcTypeBool, FcFalse, nullptr));
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());

    FcResult result;
    std::unique_ptr<FcPattern, DestroyPattern> found(FcFontMatch(nullptr, wanted.get(), &result));
    FcCharSet* has = nullptr;
    FcChar8* file = nullptr;
    int index = 0;
    if (!found || FcPatternGetCharSet(found.get(), FC_CHARSET, 0, &has) != FcResultMatch ||
        !FcCharSetHasChar(has, character) || FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch)
        return nullptr;
    FcPatternGetInteger(found.get(), FC_INDEX, 0, &index);

    // Never freed, because only a few are ever used.
    static auto& faces = *new std::map<std::pair<std::string, int>, std::unique_ptr<FontFace>>;
    std::string path = reinterpret_cast<const char*>(file);
    auto [entry, isNew] = faces.try_emplace({path, index});
    if (isNew) {
        try {
            // The upper half selects a style of a variable font. Without it, we get the default style.
            entry->second = std::make_unique<FontFace>(path, index & 0xFFFF);
            entry->second->scale = 0.95f;
        } catch (const Error&) {
            LogError("A font of the system", std::current_exception());
        }
    }
    return entry->second.get();
}

}

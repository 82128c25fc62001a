#include "tools/content/fonts/ImportFont.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/text/Font.hpp"
#include <hb-subset.h>
#include <iconv.h>
#include <memory>

namespace content {
namespace {

template<auto Function>
struct Free {
    void operator()(auto* object) const { Function(object); }
};

// All characters of the set that take two bytes.
void AddLetters(const std::string& set, hb_set_t* letters) {
    std::vector<std::string> words = engine::Split(set, " ");
    int last = words.size() > 1 ? std::stoi(words[1], nullptr, 16) : 0xFFFF;
    iconv_t decoder = iconv_open("UTF-32LE", words[0].c_str());
    if (decoder == reinterpret_cast<iconv_t>(-1)) throw engine::Error("There is no character set \"" + words[0] + "\"");
    for (int code = 0xA140; code <= last; ++code) {
        char bytes[] = {static_cast<char>(code >> 8), static_cast<char>(code)};
        char32_t letter = 0;
        char *from = bytes, *to = reinterpret_cast<char*>(&letter);
        std::size_t fromSize = sizeof bytes, toSize = sizeof letter;
        iconv(decoder, nullptr, nullptr, nullptr, nullptr);
        if (iconv(decoder, &from, &fromSize, &to, &toSize) != static_cast<std::size_t>(-1) && toSize == 0)
            hb_set_add(letters, letter);
    }
    iconv_close(decoder);
}

// Keeps the letters of a character set, if one is named, and leaves out single ones, which the fallback then draws.
std::string CutDown(const std::string& file, const std::string& set, const std::string& without) {
    std::unique_ptr<hb_blob_t, Free<hb_blob_destroy>> blob(
        hb_blob_create(file.data(), static_cast<unsigned>(file.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    std::unique_ptr<hb_face_t, Free<hb_face_destroy>> face(hb_face_create(blob.get(), 0));
    std::unique_ptr<hb_subset_input_t, Free<hb_subset_input_destroy>> wanted(hb_subset_input_create_or_fail());
    hb_set_t* letters = hb_subset_input_unicode_set(wanted.get());
    if (set.empty()) {
        hb_face_collect_unicodes(face.get(), letters);
    } else {
        // European letters, signs and punctuation; Chinese and Japanese punctuation, kana, wide forms.
        for (auto [first, last] :
             {std::pair{0x20, 0x052F}, {0x1E00, 0x20CF}, {0x2100, 0x27BF}, {0x3000, 0x30FF}, {0xFF00, 0xFFEF}})
            hb_set_add_range(letters, static_cast<hb_codepoint_t>(first), static_cast<hb_codepoint_t>(last));
        AddLetters(set, letters);
    }
    for (char letter : without) hb_set_del(letters, static_cast<hb_codepoint_t>(letter));
    std::unique_ptr<hb_face_t, Free<hb_face_destroy>> cut(hb_subset_or_fail(face.get(), wanted.get()));
    if (!cut) throw engine::Error("The font could not be cut down");
    std::unique_ptr<hb_blob_t, Free<hb_blob_destroy>> result(hb_face_reference_blob(cut.get()));
    unsigned size = 0;
    const char* data = hb_blob_get_data(result.get(), &size);
    return {data, size};
}

void AddFaces(Import& import, const engine::Json& faces) {
    for (const std::string& name : faces.Keys()) {
        const engine::Json& face = faces[name];
        std::string file = import.Read(import.PackageFile(face["file"].ToText()));
        if (face.Has("letters") || face.Has("without"))
            file = CutDown(file, face["letters"].ToText(), face["without"].ToText());
        import.Add("font", name,
                   engine::WriteFont(file, {.scale = face["scale"].ToFloat(), .capHeight = face["cap"].ToFloat()}));
    }
}

void AddRole(Import& import, const engine::Json& fonts, const std::string& role) {
    engine::FontOptions options;
    options.fallbacks = {fonts["fallback"].ToText()};
    const engine::Json& languages = fonts["languages"];
    for (const std::string& language : languages.Keys())
        options.languages[language] = {languages[language][languages[language].Has(role) ? role : "display"].ToText()};
    import.Add("font", import.Name(), engine::WriteFont({}, options));
}

}

void ImportFont(Import& import) {
    std::string use = engine::Json::Parse(import.Read(import.source))["use"].ToText();
    engine::Json theme = engine::Json::Parse(import.Read(import.root / "content/theme.json"));
    if (use == "faces")
        AddFaces(import, theme["fonts"]["faces"]);
    else if (use == "display" || use == "text")
        AddRole(import, theme["fonts"], use);
    else
        import.Fail(1, "\"use\" must be \"display\", \"text\" or \"faces\"");
}

}

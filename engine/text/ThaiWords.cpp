#include "engine/text/ThaiWords.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include <thai/thbrk.h>

namespace engine {

std::vector<std::size_t> FindThaiWords(std::string_view text) {
    // Thai letters start with this byte.
    if (text.find('\xE0') == text.npos) return {};
    static ThBrk* dictionary = [] {
        ThBrk* opened = th_brk_new(nullptr);
        if (!opened) LogWarning("There is no Thai dictionary: Thai texts may break within words");
        return opened;
    }();
    if (!dictionary) return {};

    // The dictionary expects the old one-byte encoding.
    std::vector<thchar_t> letters;
    std::vector<std::size_t> starts;
    for (std::size_t at = 0; at < text.size();) {
        starts.push_back(at);
        char32_t character = NextCharacter(text, at);
        letters.push_back(static_cast<thchar_t>(IsThai(character)  ? character - 0x0E00 + 0xA0
                                                : character < 0x80 ? character
                                                                   : '-'));
    }
    letters.push_back(0);
    std::vector<int> breaks(letters.size());
    int count = th_brk_find_breaks(dictionary, letters.data(), breaks.data(), breaks.size());

    std::vector<std::size_t> words;
    for (int i = 0; i < count; ++i)
        if (static_cast<std::size_t>(breaks[i]) < starts.size()) words.push_back(starts[breaks[i]]);
    return words;
}

}

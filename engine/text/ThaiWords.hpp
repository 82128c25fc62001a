#pragma once
#include <string_view>
#include <vector>

namespace engine {

inline bool IsThai(char32_t character) { return character >= 0x0E00 && character < 0x0E80; }

// Thai is written without blanks between words, so only a dictionary knows where one ends. Returns where the words
// after the first one start in the text, in order; nothing without a dictionary.
std::vector<std::size_t> FindThaiWords(std::string_view text);

}

#pragma once
#include "engine/text/FontFace.hpp"

namespace engine {

// A bold font of the system that has the character, for names that players type in any script; none if there isn't one.
const FontFace* FindSystemFont(char32_t character);

}

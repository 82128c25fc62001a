#pragma once
#include "engine/text/FontFace.hpp"

namespace engine {

// A bold font of the system that has the character, for names that players type in any script; none when there is none.
const FontFace* FindSystemFont(char32_t character);

}

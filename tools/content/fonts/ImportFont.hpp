#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A .font file says which of the theme's fonts it stands for:
//
//     {"use": "display"}     each language's face for headlines; "text": that for sentences
//     {"use": "faces"}       the faces themselves, each under its own name
//
// Faces are cut down to their "letters" in the theme, a character set such as "GB2312", or "BIG5 C67E" up to a code of
// it. The fonts of the system draw the rest.
void ImportFont(Import& import);

}

#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A .font file says which of the theme's fonts it stands for:
//
//     {"use": "display"}     each language's face for headlines; "text": that for sentences
//     {"use": "faces"}       the faces themselves, each under its own name
//
// The theme says which "letters" a face keeps: a character set such as "GB2312", or "BIG5 C67E" for a set up to that
// code. The system's fonts draw the rest.
void ImportFont(Import& import);

}

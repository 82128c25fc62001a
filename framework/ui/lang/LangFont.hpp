#pragma once

namespace GameFramework {

// Chooses the font of all texts that use "defaultNullFont", which has no letters of its own.
struct LangFont {
    // Once, when the game starts: for the language of that moment.
    static void SetLangFont();
};

}

#pragma once

namespace GameFramework {

// Chooses the font for all texts that use "defaultNullFont", which has no letters of its own.
struct LangFont {
    // Call this once when the game starts. It uses the language of that moment.
    static void SetLangFont();
};

}

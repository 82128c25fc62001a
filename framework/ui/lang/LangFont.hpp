#pragma once

namespace GameFramework {

// Chooses the font for all texts that use "defaultNullFont". The games have no such texts; content/theme.json names
// their fonts for each language.
struct LangFont {
    // Call this once when the game starts. It uses the language of that moment.
    static void SetLangFont();
};

}

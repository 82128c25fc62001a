#pragma once
#include "framework/ui/ELangType.hpp"
#include <boost/describe/class.hpp>

namespace GameFramework {

// The contents of "ProjectSetting.json" next to the content. It overrides the languages that the game itself names, and
// can name only the first 15.
struct ProjectSetting {
    int langLibrary = 0; // the languages that come with the application, one bit each; -1 for all
    int defaultLang = 0; // for players whose own language isn't among them

    // Check this first: the two below are only valid if it returns true.
    bool VerifyLangValue() const;
    ELangType DefaultLang() const { return static_cast<ELangType>(defaultLang); }
    LocalELangLibrary LangLibrary() const { return static_cast<LocalELangLibrary>(langLibrary); }
};
BOOST_DESCRIBE_STRUCT(ProjectSetting, (), (langLibrary, defaultLang))

}

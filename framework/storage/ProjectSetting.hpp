#pragma once
#include "framework/ui/ELangType.hpp"
#include <boost/describe/class.hpp>

namespace GameFramework {

// What the file "ProjectSetting.json" beside the content says: it decides over the languages that the game itself names.
struct ProjectSetting {
    int langLibrary = 0; // the languages that come with the application, one bit each; -1 for all
    int defaultLang = 0;

    // Asked for first; the two others are only right when it says so.
    bool VerifyLangValue() const;
    ELangType DefaultLang() const { return static_cast<ELangType>(defaultLang); }
    LocalELangLibrary LangLibrary() const { return static_cast<LocalELangLibrary>(langLibrary); }
};
BOOST_DESCRIBE_STRUCT(ProjectSetting, (), (langLibrary, defaultLang))

}

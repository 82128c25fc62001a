#pragma once
#include "framework/ui/ELangType.hpp"

namespace GameFramework {

struct LangModule {
    // The language that was chosen last.
    static inline ELangType LangTypeStatic = ELangType::ZH_CN;
};

}

#pragma once
#include <boost/describe/enum.hpp>

namespace GameFramework {

enum class ELangType { ZH_CN, ZH_TW, EN, JA, KO, RU, SP, Fr, Po, Ge, AR, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni };
BOOST_DESCRIBE_ENUM(ELangType, ZH_CN, ZH_TW, EN, JA, KO, RU, SP, Fr, Po, Ge, AR, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni)

// A set of languages, one bit each.
enum class LocalELangLibrary : int { None = 0 };
constexpr LocalELangLibrary Library(ELangType language) {
    return static_cast<LocalELangLibrary>(1 << static_cast<int>(language));
}
constexpr LocalELangLibrary operator|(LocalELangLibrary a, LocalELangLibrary b) {
    return static_cast<LocalELangLibrary>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Has(LocalELangLibrary library, ELangType language) {
    return static_cast<int>(library) >> static_cast<int>(language) & 1;
}

}

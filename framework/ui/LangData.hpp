#pragma once
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// A row of the table "LanguageConfig": one text in all languages.
struct LangData {
    std::string id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni;
};
BOOST_DESCRIBE_STRUCT(LangData, (),
                      (id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni))

}

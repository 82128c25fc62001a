#pragma once
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// A row of the built-in table "Config/GFLanguageConfig": a text that is available before any bundle.
struct GFLanguageConfig {
    std::string id, ZH_CN, ZH_TW, EN, JA, KO, RU, SP, Fr, Po, Ge, It, Ma, In, Th, Vi, PL, Tr, Sv, Ro, Ni;
};
BOOST_DESCRIBE_STRUCT(GFLanguageConfig, (),
                      (id, ZH_CN, ZH_TW, EN, JA, KO, RU, SP, Fr, Po, Ge, It, Ma, In, Th, Vi, PL, Tr, Sv, Ro, Ni))

}

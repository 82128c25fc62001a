#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace GameFramework {

// A row of the table "LanguageConfig": one text in all languages, in the order of ELangType.
struct LangData {
    std::string id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni;
    const std::string& UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(LangData, (),
                      (id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni))

// A row of the table "MLanguageImageConfig": the name of a sprite and of its atlas in all languages.
struct ImageData {
    std::string id;
    std::vector<std::string> zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni;
    const std::string& UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ImageData, (),
                      (id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi, In, Th, PL, Tr, Sv, Ro, Ni))

// A row of texts as a server sends it, in fewer languages.
struct LangServerConfig {
    std::string id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi;
};
BOOST_DESCRIBE_STRUCT(LangServerConfig, (), (id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi))

struct LangImageServerConfig {
    std::string id;
    std::vector<std::string> zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi;
};
BOOST_DESCRIBE_STRUCT(LangImageServerConfig, (), (id, zh_cn, zh_tw, en, ja, ko, ru, sp, fr, po, ge, ar, It, Ma, Vi))

}

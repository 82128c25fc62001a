#pragma once
#include "framework/ui/ELangType.hpp"
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// A key that looks itself up. Tables write it as {"key": "Arena.Title"}.
struct Lang {
    std::string key;
    std::string Value() const;
    std::string GetValue(ELangType language) const;
};
BOOST_DESCRIBE_STRUCT(Lang, (), (key))

}

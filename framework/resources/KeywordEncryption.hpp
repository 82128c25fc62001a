#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"

namespace GameFramework {

// A build may store folders and files under other names. The file "buildpackege" tells which; without it every name
// stands for itself.
struct KeywordEncryption {
    static inline engine::OrderedMap<std::string, std::string> NameMap; // plain name to stored name
    static std::string GetValue(const std::string& name);
    // Adds the file's names to those that are known.
    static engine::Routine LoadNameMap();
};

}

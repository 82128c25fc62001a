#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"

namespace GameFramework {

// A build may store folders and files under other names, listed in the file "buildpackege". Without that file, all
// names stay as they are.
struct KeywordEncryption {
    static inline engine::OrderedMap<std::string, std::string> NameMap; // plain name to stored name
    static std::string GetValue(const std::string& name);
    // Adds the file's names to the known ones.
    static engine::Routine LoadNameMap();
};

}

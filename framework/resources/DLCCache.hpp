#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/resources/DLCMainFest.hpp"

namespace GameFramework {

// The content packs' downloaded and verified bundles, by digest. A bundle whose file is gone counts as missing.
class DLCCache {
public:
    explicit DLCCache(std::string path) : path_(std::move(path)) {}

    void LaodCache();
    void SaveCache() const;
    bool AddElement(const DLCElement& element);
    const DLCElement* Find(const std::string& md5) const;

private:
    std::string path_;
    engine::OrderedMap<std::string, DLCElement> elements_;
};

}

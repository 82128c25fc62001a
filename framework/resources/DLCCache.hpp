#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/resources/DLCMainFest.hpp"

namespace GameFramework {

// The downloaded and verified bundles of the content packs, by digest. One whose file is gone counts as not there.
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

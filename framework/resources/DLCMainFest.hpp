#pragma once
#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>
#include <vector>

namespace GameFramework {

// One bundle of the content packs.
struct DLCElement {
    std::string bundName; // with its extension, in lower case
    std::string md5;
    std::int64_t size = 0;
    std::string localPath; // set once its download has started
};
BOOST_DESCRIBE_STRUCT(DLCElement, (), (bundName, md5, size, localPath))

// What the content server offers.
struct DLCMainFest {
    int ver = 0;
    std::vector<DLCElement> dLCElements;

    // The first with this name, or null.
    const DLCElement* Find(const std::string& bundName) const {
        for (const DLCElement& element : dLCElements)
            if (element.bundName == bundName) return &element;
        return nullptr;
    }
};
BOOST_DESCRIBE_STRUCT(DLCMainFest, (), (ver, dLCElements))

struct DLCDefine {
    static constexpr const char* MainfestName = "DLCMainFest.txt";
};

}

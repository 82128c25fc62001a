#pragma once
#include "tools/content/pictures/Painting.hpp"

namespace content {

inline constexpr int LargestPage = 2048;

struct PackedPlace {
    std::size_t page = 0;
    int x = 0, y = 0; // the lower left corner
};

struct PackedPages {
    std::vector<Picture> pages;
    std::vector<PackedPlace> places; // one for each picture
};

// Arranges pictures on as few pages as they need, upright and whole, with gaps between them. The edges are repeated
// into the gaps, so that no picture fades at its borders.
PackedPages PackPictures(const std::vector<Picture>& pictures);

}

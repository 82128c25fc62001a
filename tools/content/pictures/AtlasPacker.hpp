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

// Lays pictures side by side on as few pages as they need, upright and whole, with room between them. The edges are
// repeated into that room, so that no picture fades at its borders.
PackedPages PackPictures(const std::vector<Picture>& pictures);

}

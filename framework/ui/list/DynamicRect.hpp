#pragma once
#include "engine/base/Text.hpp"
#include "engine/ui/Rectangles.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Where a list cell is in its content.
struct DynamicRect : Rect {
    int Index = -1; // the index of its data

    DynamicRect(float x, float y, float width, float height, int index) : Rect{x, y, width, height}, Index(index) {}

    bool Overlaps(const Rect& other) const { return Overlap(*this, other); }
    std::string ToString() const { return Format("index:{0},x:{1},y:{2},w:{3},h:{4}", Index, x, y, width, height); }
};

}

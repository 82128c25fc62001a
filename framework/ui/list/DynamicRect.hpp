#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Where a cell of a list lies in its content.
struct DynamicRect : Rect {
    int Index = -1; // of its data

    DynamicRect(float x, float y, float width, float height, int index) : Rect{x, y, width, height}, Index(index) {}

    // Touching edges don't count.
    bool Overlaps(const Rect& other) const {
        return x < other.x + other.width && other.x < x + width && y < other.y + other.height && other.y < y + height;
    }
    std::string ToString() const { return Format("index:{0},x:{1},y:{2},w:{3},h:{4}", Index, x, y, width, height); }
};

}

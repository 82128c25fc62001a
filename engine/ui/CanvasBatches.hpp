#pragma once
#include "engine/render/DrawList.hpp"
#include "engine/ui/UIMesh.hpp"

namespace engine {

// A mesh in its place on a canvas.
struct CanvasPiece {
    const UIMesh* mesh = nullptr;
    Mat4 toCanvas{1};
    Rect bounds; // on the canvas
    float alpha = 1;
    Material* material = nullptr;
    Texture* texture = nullptr;
    std::optional<Rect> clip;
    // No other piece may move past this one in the drawing order.
    bool fence = false;
};

// Writes the pieces, given from back to front, into the geometry and sorts them into as few batches as possible: a
// piece joins an earlier batch with the same look if it covers nothing that was drawn in between.
std::vector<Batch> MakeBatches(std::span<const CanvasPiece> pieces, Ref<Geometry> geometry);

// The axis-aligned rectangle around a transformed one.
Rect BoundsOf(const Rect& rectangle, const Mat4& transform);

}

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
    // Nothing may change its place in the order relative to this piece.
    bool fence = false;
};

// Writes the pieces, given from back to front, into the geometry and sorts them into as few batches as possible: a piece
// joins an earlier batch of the same look when nothing that it covers was drawn in between.
std::vector<Batch> MakeBatches(std::span<const CanvasPiece> pieces, Ref<Geometry> geometry);

// The upright rectangle around a transformed one.
Rect BoundsOf(const Rect& rectangle, const Mat4& transform);

}

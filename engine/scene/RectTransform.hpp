#pragma once
#include "engine/base/Math.hpp"

namespace engine {

class Transform;

enum class Axis { Horizontal, Vertical };
constexpr float Along(Vec2 v, Axis axis) { return axis == Axis::Horizontal ? v.x : v.y; }

enum class Edge { Left, Right, Top, Bottom };

// The rectangle of a UI node. Its corners are attached to two anchors, which are points in the parent's rectangle from
// 0,0 (lower left) to 1,1. If both anchors are the same point, the size is fixed; otherwise the rectangle stretches
// with the parent. All values are computed from the anchors on demand, so they are always up to date.
class RectTransform {
public:
    explicit RectTransform(Transform& transform) : transform_(transform) {}

    // What is stored.
    struct Shape {
        Vec2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f};
        // From the anchor point to the pivot.
        Vec2 anchoredPosition;
        // How much larger the rectangle is than the one between the anchors.
        Vec2 sizeDelta{100};
    };
    const Shape& GetShape() const { return shape_; }
    void SetShape(const Shape& shape);

    Vec2 Pivot() const { return shape_.pivot; }
    Vec2 AnchoredPosition() const { return shape_.anchoredPosition; }
    Vec2 SizeDelta() const { return shape_.sizeDelta; }
    // The corners' distances from their anchors.
    Vec2 OffsetMin() const { return shape_.anchoredPosition - shape_.sizeDelta * shape_.pivot; }
    Vec2 OffsetMax() const { return OffsetMin() + shape_.sizeDelta; }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetAnchoredPosition(Vec2 position);
    void SetSizeDelta(Vec2 delta);
    void SetOffsets(Vec2 min, Vec2 max);

    Vec2 Size() const;
    // In the node's own space, whose origin is the pivot.
    engine::Rect Rectangle() const;
    // Leaves the anchors unchanged.
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    // Attaches the rectangle to an edge of the parent, at this distance and with this size at right angles to the edge.
    void PinToEdge(Edge edge, float inset, float size);
    // Covers the parent except for these insets.
    void Stretch(Vec2 lowerLeft = {}, Vec2 upperRight = {});

    // For a canvas, which sets the size of its root, since there is no parent to do it.
    void SetRootSize(Vec2 size);

private:
    friend class Transform;
    Vec2 ParentSize() const;
    void Refresh(Vec3& position) const;

    Transform& transform_;
    Shape shape_;
    Vec2 rootSize_;
    bool isRoot_ = false;
    mutable Vec2 size_;
};

}

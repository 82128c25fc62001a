#include "engine/scene/RectTransform.hpp"
#include "engine/scene/Transform.hpp"

namespace engine {

void RectTransform::SetShape(const Shape& shape) {
    shape_ = shape;
    transform_.Changed();
}
void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    shape_.anchorMin = min;
    shape_.anchorMax = max;
    transform_.Changed();
}
void RectTransform::SetPivot(Vec2 pivot) {
    shape_.pivot = pivot;
    transform_.Changed();
}
void RectTransform::SetAnchoredPosition(Vec2 position) {
    shape_.anchoredPosition = position;
    transform_.Changed();
}
void RectTransform::SetSizeDelta(Vec2 delta) {
    shape_.sizeDelta = delta;
    transform_.Changed();
}
void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    shape_.sizeDelta = max - min;
    shape_.anchoredPosition = min + shape_.sizeDelta * shape_.pivot;
    transform_.Changed();
}
void RectTransform::SetRootSize(Vec2 size) {
    isRoot_ = true;
    rootSize_ = size;
    transform_.Changed();
}

Vec2 RectTransform::ParentSize() const {
    Transform* parent = transform_.Parent();
    return parent && parent->rect_ ? parent->rect_->Size() : Vec2();
}

Vec2 RectTransform::Size() const {
    transform_.Refresh();
    return size_;
}

Rect RectTransform::Rectangle() const {
    Vec2 size = Size(), corner = -(shape_.pivot * size);
    return {corner.x, corner.y, size.x, size.y};
}

void RectTransform::SetSize(Vec2 size) { SetSizeDelta(size - ParentSize() * (shape_.anchorMax - shape_.anchorMin)); }

void RectTransform::PinToEdge(Edge edge, float inset, float size) {
    bool horizontal = edge == Edge::Left || edge == Edge::Right;
    bool far = edge == Edge::Right || edge == Edge::Top;
    auto pin = [&](float& anchorMin, float& anchorMax, float& position, float& delta, float pivot) {
        anchorMin = anchorMax = far ? 1 : 0;
        delta = size;
        position = far ? -inset - size * (1 - pivot) : inset + size * pivot;
    };
    if (horizontal)
        pin(shape_.anchorMin.x, shape_.anchorMax.x, shape_.anchoredPosition.x, shape_.sizeDelta.x, shape_.pivot.x);
    else
        pin(shape_.anchorMin.y, shape_.anchorMax.y, shape_.anchoredPosition.y, shape_.sizeDelta.y, shape_.pivot.y);
    transform_.Changed();
}

void RectTransform::Stretch(Vec2 lowerLeft, Vec2 upperRight) {
    shape_.anchorMin = {0, 0};
    shape_.anchorMax = {1, 1};
    SetOffsets(lowerLeft, -upperRight);
}

// The parent is fresh. Positions are measured from the parent's pivot.
void RectTransform::Refresh(Vec3& position) const {
    Transform* parent = transform_.Parent();
    const RectTransform* above = parent ? parent->rect_.get() : nullptr;
    if (isRoot_ && !above) {
        size_ = rootSize_;
        return;
    }
    Vec2 parentSize = above ? above->size_ : Vec2();
    Vec2 parentPivot = above ? above->shape_.pivot : Vec2();
    Vec2 anchors = shape_.anchorMax - shape_.anchorMin;
    size_ = parentSize * anchors + shape_.sizeDelta;
    Vec2 anchorPoint = parentSize * (shape_.anchorMin + anchors * shape_.pivot - parentPivot);
    Vec2 at = anchorPoint + shape_.anchoredPosition;
    position = {at.x, at.y, position.z};
}

}

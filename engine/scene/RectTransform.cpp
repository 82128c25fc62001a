#include "engine/scene/RectTransform.hpp"
#include "engine/scene/Transform.hpp"
#include <cstring>

namespace engine {

void RectTransform::SetShape(const Shape& shape) {
    if (std::memcmp(&shape_, &shape, sizeof shape) == 0) return;
    shape_ = shape;
    transform_.Changed();
}
void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    Shape shape = shape_;
    shape.anchorMin = min;
    shape.anchorMax = max;
    SetShape(shape);
}
void RectTransform::SetPivot(Vec2 pivot) {
    Shape shape = shape_;
    shape.pivot = pivot;
    SetShape(shape);
}
void RectTransform::SetAnchoredPosition(Vec2 position) {
    Shape shape = shape_;
    shape.anchoredPosition = position;
    SetShape(shape);
}
void RectTransform::SetSizeDelta(Vec2 delta) {
    Shape shape = shape_;
    shape.sizeDelta = delta;
    SetShape(shape);
}
void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    Shape shape = shape_;
    shape.sizeDelta = max - min;
    shape.anchoredPosition = min + shape.sizeDelta * shape.pivot;
    SetShape(shape);
}
void RectTransform::SetRootSize(Vec2 size) {
    if (isRoot_ && rootSize_.x == size.x && rootSize_.y == size.y) return;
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
    Shape shape = shape_;
    bool horizontal = edge == Edge::Left || edge == Edge::Right;
    bool far = edge == Edge::Right || edge == Edge::Top;
    auto pin = [&](float& anchorMin, float& anchorMax, float& position, float& delta, float pivot) {
        anchorMin = anchorMax = far ? 1 : 0;
        delta = size;
        position = far ? -inset - size * (1 - pivot) : inset + size * pivot;
    };
    if (horizontal)
        pin(shape.anchorMin.x, shape.anchorMax.x, shape.anchoredPosition.x, shape.sizeDelta.x, shape.pivot.x);
    else
        pin(shape.anchorMin.y, shape.anchorMax.y, shape.anchoredPosition.y, shape.sizeDelta.y, shape.pivot.y);
    SetShape(shape);
}

void RectTransform::Stretch(Vec2 lowerLeft, Vec2 upperRight) {
    SetAnchors({0, 0}, {1, 1});
    SetOffsets(lowerLeft, -upperRight);
}

// The parent is already up to date. Positions are measured from the parent's pivot.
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

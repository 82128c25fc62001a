#pragma once
#include "engine/ui/Layout.hpp"

namespace engine {

// The room between a rectangle and its content.
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;
    friend bool operator==(const Padding&, const Padding&) = default;
};
BOOST_DESCRIBE_STRUCT(Padding, (), (left, top, right, bottom))

// Places the active children of its node in order, starting at the upper left. Call Changed after setting fields.
class LayoutGroup : public LayoutController, public LayoutPart {
public:
    Padding padding;
    // Where the children go if there is room left: 0,1 is the upper left corner, 0.5,0.5 the middle.
    Vec2 align{0, 1};

    // Adds up what the children want, before they are arranged along this axis.
    void Measure(Axis axis) { wanted_[static_cast<int>(axis)] = MeasureContent(axis); }
    WantedSize Wanted(Axis axis) const override { return wanted_[static_cast<int>(axis)]; }
    // Calls Changed if anything below the node was added, removed, enabled or disabled.
    void NoticeChildren();

protected:
    virtual WantedSize MeasureContent(Axis axis) const = 0;
    // The children that take part in the layout.
    std::vector<SceneObject*> Content() const;
    // `start` counts from the left or the top edge.
    static void Place(SceneObject& child, Axis axis, float start, float size);
    float PaddingBefore(Axis axis) const { return axis == Axis::Horizontal ? padding.left : padding.top; }
    float PaddingOf(Axis axis) const {
        return axis == Axis::Horizontal ? padding.left + padding.right : padding.top + padding.bottom;
    }
    float RoomOf(Axis axis) const;
    // Where content of this size starts, according to `align`.
    float AlignedStart(Axis axis, float contentSize) const;

private:
    WantedSize wanted_[2];
    std::uint32_t treeVersion_ = 0;
    BOOST_DESCRIBE_CLASS(LayoutGroup, (LayoutController), (padding, align), (), ())
};

}

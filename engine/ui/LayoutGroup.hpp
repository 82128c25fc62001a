#pragma once
#include "engine/ui/Layout.hpp"

namespace engine {

// The room between a rectangle and its content.
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;
    friend bool operator==(const Padding&, const Padding&) = default;
};
BOOST_DESCRIBE_STRUCT(Padding, (), (left, top, right, bottom))

// Places the active children of its node, in their order, from the upper left on. Set its fields, then call Changed.
class LayoutGroup : public LayoutController, public LayoutPart {
public:
    Padding padding;
    // Where the children stand when there is room left: 0,1 is the upper left corner, 0.5,0.5 the middle.
    Vec2 align{0, 1};

    // Adds up what the children want, before anything is arranged.
    void Measure(Axis axis) { wanted_[static_cast<int>(axis)] = MeasureContent(axis); }
    WantedSize Wanted(Axis axis) const override { return wanted_[static_cast<int>(axis)]; }
    // Changed, if something below the node has come, gone or been switched.
    void NoticeChildren();

protected:
    virtual WantedSize MeasureContent(Axis axis) const = 0;
    // Those that take part.
    std::vector<SceneObject*> Content() const;
    // In lengths from the left or the top edge.
    static void Place(SceneObject& child, Axis axis, float start, float size);
    float PaddingBefore(Axis axis) const { return axis == Axis::Horizontal ? padding.left : padding.top; }
    float PaddingOf(Axis axis) const {
        return axis == Axis::Horizontal ? padding.left + padding.right : padding.top + padding.bottom;
    }
    float RoomOf(Axis axis) const;
    // Before a content that is smaller than the room.
    float AlignedStart(Axis axis, float contentSize) const;

private:
    WantedSize wanted_[2];
    std::uint32_t treeVersion_ = 0;
    BOOST_DESCRIBE_CLASS(LayoutGroup, (LayoutController), (padding, align), (), ())
};

}

#pragma once
#include "engine/ui/Layout.hpp"

namespace engine {

// The room between a rectangle and its content.
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;
    friend bool operator==(const Padding&, const Padding&) = default;
};
BOOST_DESCRIBE_STRUCT(Padding, (), (left, top, right, bottom))

// How a group sizes its children along one axis.
enum class ChildSize {
    Wanted, // what their content wants; a child that wants nothing keeps the size it has
    Fill,   // they share all the room
    Keep,   // the group only moves them
};
BOOST_DESCRIBE_ENUM(ChildSize, Wanted, Fill, Keep)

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

// Children side by side or one below the other.
class LineGroup : public LayoutGroup {
public:
    float spacing = 0;
    ChildSize width = ChildSize::Wanted, height = ChildSize::Wanted;

    void Arrange(Axis axis) override;

protected:
    explicit LineGroup(Axis direction) : direction_(direction) {}
    WantedSize MeasureContent(Axis axis) const override;

private:
    WantedSize ChildWants(const SceneObject& child, Axis axis) const;
    Axis direction_;
    BOOST_DESCRIBE_CLASS(LineGroup, (LayoutGroup), (spacing, width, height), (), ())
};

class HorizontalGroup : public LineGroup {
public:
    HorizontalGroup() : LineGroup(Axis::Horizontal) {}
    BOOST_DESCRIBE_CLASS(HorizontalGroup, (LineGroup), (), (), ())
};

class VerticalGroup : public LineGroup {
public:
    VerticalGroup() : LineGroup(Axis::Vertical) {}
    BOOST_DESCRIBE_CLASS(VerticalGroup, (LineGroup), (), (), ())
};

// Cells of one size, row after row.
class GridGroup : public LayoutGroup {
public:
    Vec2 cellSize{100};
    Vec2 spacing;
    // In a row; 0: as many as the width holds.
    int columns = 0;

    void Arrange(Axis axis) override;

protected:
    WantedSize MeasureContent(Axis axis) const override;

private:
    int Columns() const;
    BOOST_DESCRIBE_CLASS(GridGroup, (LayoutGroup), (cellSize, spacing, columns), (), ())
};

// Tells the group around it what this node wants, against what its content says. Less than 0 says nothing.
class LayoutElement : public UIComponent, public LayoutPart {
public:
    float minWidth = -1, minHeight = -1, width = -1, height = -1, flexibleWidth = -1, flexibleHeight = -1;
    // The group leaves the node where it is.
    bool ignore = false;
    int priority = 1;

    // After setting fields.
    void Changed();

    WantedSize Wanted(Axis axis) const override;
    int LayoutPriority() const override { return priority; }
    void OnEnabled() override { Changed(); }
    void OnDisabled() override { Changed(); }

private:
    BOOST_DESCRIBE_CLASS(LayoutElement, (UIComponent),
                         (minWidth, minHeight, width, height, flexibleWidth, flexibleHeight, ignore, priority), (), ())
};

}

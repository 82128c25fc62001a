#pragma once
#include "engine/text/Font.hpp"
#include "engine/ui/LayoutGroup.hpp"

namespace engine {

// How a group sizes its children along one axis.
enum class ChildSize {
    Wanted, // what their content wants; a child that wants nothing keeps the size it has
    Fill,   // they share all the room
    Keep,   // the group only moves them
};
BOOST_DESCRIBE_ENUM(ChildSize, Wanted, Fill, Keep)

// Children side by side or one below the other.
class LineGroup : public LayoutGroup {
public:
    float spacing = 0;
    ChildSize width = ChildSize::Wanted, height = ChildSize::Wanted;

    void Arrange(Axis axis) override;

protected:
    explicit LineGroup(Axis direction) : direction_(direction) {}
    WantedSize MeasureContent(Axis axis) const override;
    virtual bool IsTurned() const { return false; } // from the last child to the first

private:
    WantedSize ChildWants(const SceneObject& child, Axis axis) const;
    Axis direction_;
    BOOST_DESCRIBE_CLASS(LineGroup, (LayoutGroup), (spacing, width, height), (), ())
};

class HorizontalGroup : public LineGroup {
public:
    // The children read as one sentence, so they run from right to left in languages that do.
    bool sentence = false;

    HorizontalGroup() : LineGroup(Axis::Horizontal) {}

private:
    bool IsTurned() const override { return sentence && TextRunsFromRight(); }
    BOOST_DESCRIBE_CLASS(HorizontalGroup, (LineGroup), (sentence), (), ())
};

class VerticalGroup : public LineGroup {
public:
    VerticalGroup() : LineGroup(Axis::Vertical) {}
    BOOST_DESCRIBE_CLASS(VerticalGroup, (LineGroup), (), (), ())
};

}

#pragma once
#include "engine/ui/LayoutGroup.hpp"

namespace engine {

// Cells of one size, row after row.
class GridGroup : public LayoutGroup {
public:
    Vec2 cellSize{100};
    Vec2 spacing;
    // Per row; 0: as many as fit into the width.
    int columns = 0;

    void Arrange(Axis axis) override;

protected:
    WantedSize MeasureContent(Axis axis) const override;

private:
    int Columns() const;
    BOOST_DESCRIBE_CLASS(GridGroup, (LayoutGroup), (cellSize, spacing, columns), (), ())
};

}

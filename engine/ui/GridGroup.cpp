#include "engine/ui/GridGroup.hpp"

namespace engine {

int GridGroup::Columns() const {
    if (columns > 0) return columns;
    float fit = (RoomOf(Axis::Horizontal) + spacing.x) / std::max(cellSize.x + spacing.x, 1.0f);
    // Rounding must not cost a column that just fits.
    return std::max(1, static_cast<int>(std::min(fit + 0.001f, 1e6f)));
}

WantedSize GridGroup::MeasureContent(Axis axis) const {
    int count = static_cast<int>(Content().size()), across = std::min(Columns(), count);
    if (count == 0) return {PaddingOf(axis), PaddingOf(axis), -1};
    int cells = axis == Axis::Horizontal ? across : (count + across - 1) / across;
    float step = Along(cellSize + spacing, axis), around = PaddingOf(axis) - Along(spacing, axis);
    float wanted = static_cast<float>(cells) * step + around;
    return {axis == Axis::Horizontal && columns <= 0 ? step + around : wanted, wanted, -1};
}

void GridGroup::Arrange(Axis axis) {
    auto content = Content();
    int count = static_cast<int>(content.size());
    if (count == 0) return;
    int across = std::min(Columns(), count), cells = axis == Axis::Horizontal ? across : (count + across - 1) / across;
    float step = Along(cellSize + spacing, axis);
    float start = AlignedStart(axis, static_cast<float>(cells) * step - Along(spacing, axis));
    for (int i = 0; i < count; ++i)
        Place(*content[static_cast<std::size_t>(i)], axis,
              start + step * static_cast<float>(axis == Axis::Horizontal ? i % across : i / across),
              Along(cellSize, axis));
}

}

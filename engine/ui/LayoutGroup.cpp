#include "engine/ui/LayoutGroup.hpp"

namespace engine {
namespace {
float Along(Vec2 v, Axis axis) { return axis == Axis::Horizontal ? v.x : v.y; }
}

void LayoutGroup::NoticeChildren() {
    std::uint32_t now = Node().TreeVersion();
    if (std::exchange(treeVersion_, now) != now) Changed();
}

std::vector<SceneObject*> LayoutGroup::Content() const {
    std::vector<SceneObject*> content;
    for (SceneObject* child : Node().Children()) {
        if (!child->ActiveSelf() || !child->transform.HasRect()) continue;
        Ref<LayoutElement> element = child->Get<LayoutElement>();
        if (!element || !element->ignore) content.push_back(child);
    }
    return content;
}

void LayoutGroup::Place(SceneObject& child, Axis axis, float start, float size) {
    child.transform.Rect().PinToEdge(axis == Axis::Horizontal ? Edge::Left : Edge::Top, start, size);
}

float LayoutGroup::RoomOf(Axis axis) const { return Along(Area().Size(), axis) - PaddingOf(axis); }

float LayoutGroup::AlignedStart(Axis axis, float contentSize) const {
    float share = axis == Axis::Horizontal ? align.x : 1 - align.y;
    return PaddingBefore(axis) + (RoomOf(axis) - contentSize) * share;
}

// ---- Lines

WantedSize LineGroup::ChildWants(const SceneObject& child, Axis axis) const {
    ChildSize rule = axis == Axis::Horizontal ? width : height;
    WantedSize wanted = rule == ChildSize::Keep ? WantedSize() : WantedBy(child, axis);
    if (wanted.preferred < 0) {
        float size = rule == ChildSize::Fill ? 0 : Along(child.transform.Rect().Size(), axis);
        wanted.min = wanted.preferred = size;
    }
    wanted.min = std::max(wanted.min, 0.0f);
    wanted.flexible = rule == ChildSize::Fill ? std::max(wanted.flexible, 1.0f) : std::max(wanted.flexible, 0.0f);
    return wanted;
}

WantedSize LineGroup::MeasureContent(Axis axis) const {
    WantedSize sum{0, 0, 0};
    auto content = Content();
    for (SceneObject* child : content) {
        WantedSize wanted = ChildWants(*child, axis);
        if (axis == direction_)
            sum = {sum.min + wanted.min, sum.preferred + wanted.preferred, sum.flexible + wanted.flexible};
        else
            sum = {std::max(sum.min, wanted.min), std::max(sum.preferred, wanted.preferred),
                   std::max(sum.flexible, wanted.flexible)};
    }
    float around = PaddingOf(axis);
    if (axis == direction_ && !content.empty()) around += spacing * static_cast<float>(content.size() - 1);
    return {sum.min + around, sum.preferred + around, sum.flexible};
}

void LineGroup::Arrange(Axis axis) {
    auto content = Content();
    float room = RoomOf(axis);
    if (axis != direction_) {
        for (SceneObject* child : content) {
            WantedSize wanted = ChildWants(*child, axis);
            float size =
                wanted.flexible > 0 ? std::max(room, wanted.min) : std::clamp(room, wanted.min, wanted.preferred);
            Place(*child, axis, AlignedStart(axis, size), size);
        }
        return;
    }
    // Everybody gets what he wants and a share of the rest; where there is too little, all give up the same part of what
    // they have beyond their minimum.
    WantedSize sum = Wanted(axis);
    float around = sum.preferred - PaddingOf(axis), left = room - around;
    float shrink = left < 0 && sum.preferred > sum.min ? std::min(-left / (sum.preferred - sum.min), 1.0f) : 0;
    float start = left > 0 && sum.flexible > 0 ? PaddingBefore(axis)
                                               : AlignedStart(axis, around - shrink * (sum.preferred - sum.min));
    for (SceneObject* child : content) {
        WantedSize wanted = ChildWants(*child, axis);
        float size = wanted.preferred - shrink * (wanted.preferred - wanted.min);
        if (left > 0 && sum.flexible > 0) size += left * wanted.flexible / sum.flexible;
        Place(*child, axis, start, size);
        start += size + spacing;
    }
}

// ---- Grids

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

// ---- Elements

void LayoutElement::Changed() { MarkLayout(Node()); }

WantedSize LayoutElement::Wanted(Axis axis) const {
    if (axis == Axis::Horizontal) return {minWidth, width, flexibleWidth};
    return {minHeight, height, flexibleHeight};
}

}

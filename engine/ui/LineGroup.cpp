#include "engine/ui/LineGroup.hpp"
#include <algorithm>

namespace engine {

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
    if (IsTurned()) std::ranges::reverse(content);
    // All children get their preferred size and a share of the rest. If there isn't enough room, they all give up the
    // same proportion of what exceeds their minimum.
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

}

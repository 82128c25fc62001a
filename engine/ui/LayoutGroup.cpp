#include "engine/ui/LayoutGroup.hpp"
#include "engine/ui/LayoutElement.hpp"

namespace engine {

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

}

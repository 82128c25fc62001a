#include "engine/ui/Layout.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/ui/Fitter.hpp"
#include "engine/ui/LayoutGroup.hpp"
#include <climits>

namespace engine {
namespace {

std::vector<Ref<LayoutController>>& Marked() {
    static auto& marked = *new std::vector<Ref<LayoutController>>;
    return marked;
}

template<class T>
T* ActiveOn(const SceneObject& node) {
    for (Component* component : node.Components())
        if (component->Active())
            if (T* found = dynamic_cast<T*>(component)) return found;
    return nullptr;
}

}

// Descends only as far as groups arrange their children, or through the whole tree.
struct LayoutRun {
    bool wholeTree;

    void Measure(const SceneObject& node, Axis axis) const {
        auto* group = ActiveOn<LayoutGroup>(node);
        if (group || wholeTree)
            for (SceneObject* child : node.Children())
                if (child->ActiveSelf()) Measure(*child, axis);
        if (group) group->Measure(axis);
    }
    void Arrange(const SceneObject& node, Axis axis) const {
        // The node's own size comes first, then the places of its children.
        auto arrange = [&](LayoutController* controller) {
            if (!controller) return;
            controller->Arrange(axis);
            controller->arrangedSize_ = controller->Area().Size();
        };
        arrange(ActiveOn<Fitter>(node));
        auto* group = ActiveOn<LayoutGroup>(node);
        arrange(group);
        if (group || wholeTree)
            for (SceneObject* child : node.Children())
                if (child->ActiveSelf()) Arrange(*child, axis);
    }
    void On(const SceneObject& node) const {
        for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
            Measure(node, axis);
            Arrange(node, axis);
        }
    }
};

void LayoutController::OnRectChanged() {
    if (Area().Size() != arrangedSize_) Changed();
}

WantedSize WantedBy(const SceneObject& node, Axis axis) {
    struct Best {
        float value = -1;
        int priority = INT_MIN;
        void Take(float other, int otherPriority) {
            if (other < 0 || otherPriority < priority) return;
            value = otherPriority > priority ? other : std::max(value, other);
            priority = otherPriority;
        }
    } min, preferred, flexible;
    for (Component* component : node.Components()) {
        auto* part = component->Active() ? dynamic_cast<LayoutPart*>(component) : nullptr;
        if (!part) continue;
        WantedSize wanted = part->Wanted(axis);
        int priority = part->LayoutPriority();
        min.Take(wanted.min, priority);
        preferred.Take(wanted.preferred, priority);
        flexible.Take(wanted.flexible, priority);
    }
    return {min.value, std::max(min.value, preferred.value), flexible.value};
}

void MarkLayout(const SceneObject& node) {
    const SceneObject* top = &node;
    for (SceneObject* parent; (parent = top->Parent().Get()) && ActiveOn<LayoutGroup>(*parent);) top = parent;
    auto* controller = ActiveOn<LayoutController>(*top);
    if (controller && !std::exchange(controller->marked_, true)) Marked().push_back(controller);
}

void RebuildLayout(Ref<SceneObject> node) {
    if (node) LayoutRun{true}.On(*node);
}

bool RebuildMarkedLayouts() {
    auto marked = std::exchange(Marked(), {});
    for (const Ref<LayoutController>& controller : marked) {
        if (!controller) continue;
        controller->marked_ = false;
        if (controller->Node().ActiveInTree())
            CallHook(*controller, "Arrange", [&] { LayoutRun{false}.On(controller->Node()); });
    }
    return !marked.empty();
}

}

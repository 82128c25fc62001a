#pragma once
#include "engine/ui/LayoutPart.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Layout groups place their children and fitters size their own node, both according to what the content wants. This
// happens each frame before drawing, so all sizes are right at the end of a frame.

// What all layout parts of a node want, combined. A node without any wants nothing.
WantedSize WantedBy(const SceneObject& node, Axis axis);

// Call this when a node wants a different size. The groups and fitters that depend on it run later in this frame.
void MarkLayout(const SceneObject& node);
// Redoes the layout at once, for the node and everything below it.
void RebuildLayout(Ref<SceneObject> node);
// Called each frame. Returns false if nothing was marked.
bool RebuildMarkedLayouts();

// Base of the components that set rectangles: groups and fitters. Call Changed after setting fields.
class LayoutController : public UIComponent {
public:
    void Changed() { MarkLayout(Node()); }
    // Sets the rectangles along one axis. Each axis runs from the top of the tree down, the horizontal one first.
    virtual void Arrange(Axis axis) = 0;

    void OnEnabled() override { Changed(); }
    void OnDisabled() override { Changed(); }
    void OnRectChanged() override;

private:
    friend struct LayoutRun;
    friend void MarkLayout(const SceneObject& node);
    friend bool RebuildMarkedLayouts();
    bool marked_ = false;
    Vec2 arrangedSize_;
    BOOST_DESCRIBE_CLASS(LayoutController, (UIComponent), (), (), ())
};

}

#pragma once
#include "engine/ui/LayoutPart.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Layout groups place their children and fitters size their own node, both by what the content wants. The frame does this
// before it draws, so at the end of a frame every size is right.

// What all layout parts of a node want together. A node without any wants nothing.
WantedSize WantedBy(const SceneObject& node, Axis axis);

// What the node wants has changed: the groups and fitters that depend on it run later in this frame.
void MarkLayout(const SceneObject& node);
// At once, for the node and all below it.
void RebuildLayout(Ref<SceneObject> node);
// The frame's step. False when nothing was marked.
bool RebuildMarkedLayouts();

// Base of the components that set rectangles: groups and fitters. After setting fields call Changed.
class LayoutController : public UIComponent {
public:
    void Changed() { MarkLayout(Node()); }
    // Sets the rectangles along one axis. All horizontal sizes come first, each axis from the top of the tree down.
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

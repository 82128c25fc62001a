#pragma once
#include "engine/scene/SceneObject.hpp"

namespace engine {

class Canvas;

// Base of the components of UI nodes. A node gets its rectangle with its first UI component.
class UIComponent : public Component {
public:
    RectTransform& Area() const { return Node().transform.MakeRect(); }
    // The nearest canvas, from this node upwards; none for a copy that has no parent yet.
    Ref<Canvas> GetCanvas() const;

    // Called when the rectangle's size or pivot differs from the last frame, and once at the start. Comes before layout
    // and drawing, on active components only.
    virtual void OnRectChanged() {}

private:
    friend class CanvasContent;
    void NoticeRect();
    Rect seen_{0, 0, -1, -1};
    BOOST_DESCRIBE_CLASS(UIComponent, (Component), (), (), ())
};

}

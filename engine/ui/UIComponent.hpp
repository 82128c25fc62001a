#pragma once
#include "engine/scene/SceneObject.hpp"

namespace engine {

class Canvas;

// Base of the components of UI nodes. A node gets its rectangle with its first UI component.
class UIComponent : public Component {
public:
    RectTransform& Area() const { return Node().transform.MakeRect(); }
    // The nearest one upwards; none for a copy that has no parent yet.
    Ref<Canvas> GetCanvas() const;

    // The size of the rectangle has changed since the last frame. Comes before layout and drawing, on active components.
    virtual void OnRectChanged() {}

    BOOST_DESCRIBE_CLASS(UIComponent, (Component), (), (), ())
};

}

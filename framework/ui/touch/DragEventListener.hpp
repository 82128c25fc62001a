#pragma once
#include "engine/base/Value.hpp"
#include "framework/ui/touch/EventListener.hpp"

namespace GameFramework {

// The same for drags. Its node takes them away from a list that it stands in.
class DragEventListener : public UIComponent,
                          public BeginDragHandler,
                          public DragHandler,
                          public EndDragHandler,
                          public DropHandler,
                          public PointerClickHandler {
public:
    // A click does not come while the node is dragged.
    EventListener::PointerDataDelegate onDrag, onBeginDrag, onEndDrag, onDrop, onClick;
    Value arg;
    bool isDragging = false;

    // The node's own one, which keeps this argument; added where there is none.
    static Ref<DragEventListener> Get(Ref<SceneObject> node, Value arg = {}) {
        CatchTaps(*node);
        Ref<DragEventListener> listener = node->GetOrAdd<DragEventListener>();
        listener->arg = std::move(arg);
        return listener;
    }

    void OnBeginDrag(PointerEvent& event) override {
        onBeginDrag(event);
        isDragging = true;
    }
    void OnDrag(PointerEvent& event) override { onDrag(event); }
    void OnEndDrag(PointerEvent& event) override {
        onEndDrag(event);
        isDragging = false;
    }
    void OnDrop(PointerEvent& event) override {
        onDrop(event);
        isDragging = false;
    }
    void OnPointerClick(PointerEvent& event) override {
        if (!isDragging) onClick(event);
    }

private:
    BOOST_DESCRIBE_CLASS(DragEventListener, (UIComponent), (), (), ())
};

}

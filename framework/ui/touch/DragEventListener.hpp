#pragma once
#include "engine/base/Value.hpp"
#include "framework/ui/touch/EventListener.hpp"

namespace GameFramework {

// Like EventListener, but for drags. A list that contains the node doesn't get them.
class DragEventListener : public UIComponent,
                          public BeginDragHandler,
                          public DragHandler,
                          public EndDragHandler,
                          public DropHandler,
                          public PointerClickHandler {
public:
    // There is no click while the node is being dragged.
    EventListener::PointerDataDelegate onDrag, onBeginDrag, onEndDrag, onDrop, onClick;
    Value arg;
    bool isDragging = false;

    // The node's own listener, which keeps this argument. Added if it is missing.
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

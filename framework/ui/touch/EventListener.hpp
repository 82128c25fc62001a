#pragma once
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Makes a node catch touches. Pictures and texts in templates normally let them through. A node that shows nothing
// itself catches them with its contents.
void CatchTaps(SceneObject& node);

// Lets code handle a node's touches and keys without a component class of its own. Each event has one handler; a new
// handler replaces it. The functions in UIExtension.hpp set them.
class EventListener : public UIComponent,
                      public PointerEnterHandler,
                      public PointerExitHandler,
                      public PointerDownHandler,
                      public PointerUpHandler,
                      public PointerClickHandler,
                      public UpdateSelectedHandler,
                      public SelectHandler,
                      public MoveHandler {
public:
    using PointerDataDelegate = Callback<void(PointerEvent&)>;
    using BaseDataDelegate = Callback<void(UIEvent&)>;
    using AxisDataDelegate = Callback<void(MoveEvent&)>;

    PointerDataDelegate onClick, onDown, onEnter, onExit, onUp;
    BaseDataDelegate onSelect, onUpdateSelect;
    AxisDataDelegate onMove;

    // The node's own listener. Added if it is missing.
    static Ref<EventListener> Get(Ref<SceneObject> node) {
        CatchTaps(*node);
        return node->GetOrAdd<EventListener>();
    }
    static Ref<EventListener> Get(Ref<Component> component) { return Get(&component->Node()); }

    void OnPointerEnter(PointerEvent& event) override { onEnter(event); }
    void OnPointerExit(PointerEvent& event) override { onExit(event); }
    void OnPointerDown(PointerEvent& event) override { onDown(event); }
    void OnPointerUp(PointerEvent& event) override { onUp(event); }
    void OnPointerClick(PointerEvent& event) override { onClick(event); }
    void OnUpdateSelected(UIEvent& event) override { onUpdateSelect(event); }
    void OnSelect(UIEvent& event) override { onSelect(event); }
    void OnMove(MoveEvent& event) override { onMove(event); }

private:
    BOOST_DESCRIBE_CLASS(EventListener, (UIComponent), (), (), ())
};

}

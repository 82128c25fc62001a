#pragma once
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Pictures and texts of templates normally let touches through; listening to a node's touches changes that. A node that
// shows nothing itself catches them with its contents.
void CatchTaps(SceneObject& node);

// Lets code hear the touches and keys of a node without a component class of its own. Each event has one handler; setting
// another one takes its place. The functions of UIExtension.hpp set them.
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

    // The node's own one; added where there is none.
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

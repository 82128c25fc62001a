#include "framework/ui/list/ControlHandlers.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/touch/LongPressOrClickEventTrigger.hpp"

namespace GameFramework {
namespace {

// Only code adds these, never a template.
template<class Listener>
void EndAll(SceneObject& tree) {
    for (const Ref<Listener>& listener : tree.GetAllInTree<Listener>(Inactive::Include)) DestroyNow(listener);
}

}

template<class Control, class Event>
void ControlHandlers::Keep(Event Control::*event) {
    for (const Ref<Control>& control : tree_->GetAllInTree<Control>(Inactive::Include))
        restore_.push_back({control, [control, event, handlers = (*control).*event] { (*control).*event = handlers; }});
}

ControlHandlers::ControlHandlers(SceneObject& tree) : tree_(&tree) {
    Keep(&Button::clicked);
    Keep(&Toggle::changed);
    Keep(&Slider::changed);
    Keep(&Dropdown::changed);
    Keep(&ScrollView::changed);
    Keep(&InputField::changed);
    Keep(&InputField::ended);
    Keep(&LongPressEventTrigger::onLongPress);
    Keep(&LongPressOrClickEventTrigger::onClick);
}

void ControlHandlers::Restore() const {
    if (!tree_) return;
    for (const Action& restore : restore_) restore();
    EndAll<EventListener>(*tree_);
    EndAll<DragEventListener>(*tree_);
}

}

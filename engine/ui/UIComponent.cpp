#include "engine/scene/Hooks.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {

Ref<Canvas> UIComponent::GetCanvas() const { return Node().GetUpwards<Canvas>(); }

void UIComponent::NoticeRect() {
    const Rect rectangle = Area().Rectangle();
    if (rectangle == seen_) return;
    seen_ = rectangle;
    CallHook(*this, "OnRectChanged", [&] { OnRectChanged(); });
}

}

#include "engine/scene/Hooks.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {

Ref<Canvas> UIComponent::GetCanvas() const { return Node().GetUpwards<Canvas>(); }

void UIComponent::NoticeRect() {
    Vec2 size = Area().Size();
    if (size.x == seenSize_.x && size.y == seenSize_.y) return;
    seenSize_ = size;
    CallHook(*this, "OnRectChanged", [&] { OnRectChanged(); });
}

}

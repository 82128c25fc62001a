#include "engine/base/Log.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {

Ref<Canvas> UIComponent::GetCanvas() const { return Node().GetUpwards<Canvas>(); }

void UIComponent::NoticeRect() {
    Vec2 size = Area().Size();
    if (size.x == seenSize_.x && size.y == seenSize_.y) return;
    seenSize_ = size;
    try {
        OnRectChanged();
    } catch (...) {
        LogError(std::string(Class().name) + ".OnRectChanged of \"" + Node().Path() + "\"", std::current_exception());
    }
}

}

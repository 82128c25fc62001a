#include "common/ads/KZQVideoBtn.hpp"
#include "engine/base/Log.hpp"

namespace GameFramework {

void KZQVideoBtn::OnPointerClick(PointerEvent& event) {
    if (state == BtnState::Active) Button::OnPointerClick(event);
    if (state == BtnState::ActiveNotClick) TSonClick();
}

void KZQVideoBtn::OnSubmit(UIEvent& event) {
    Button::OnSubmit(event);
    engine::Log("KZQVideoBtn+OnSubmit");
}

void KZQVideoBtn::OnDestroyed() {
    TSonClick.Clear();
    Button::OnDestroyed();
}

}

#include "game/home/reddots/RedDotItemBase.hpp"
#include "game/home/reddots/RedDotControl.hpp"

namespace Proj_vekt {

void RedDotItemBase::CheackRedDot() {
    IsShowRedDot = false;
    RunCalls(CheckActionBool, *this);
}

void RedDotItemBase::ShowRedDot() {
    if (DotPrefab) DotPrefab->SetActive(IsShowRedDot);
}

void RedDotItemBase::OnStarted() {
    if (!CheckActionBool.empty()) RedDotControl::I().AddItem(*this);
}

void RedDotItemBase::OnDestroyed() {
    if (!CheckActionBool.empty()) RedDotControl::I().RemoveItem(*this);
}

void RedDotConst::SetRectAnchor(RectTransform& rect, AnchorType type, Vec2 offset) {
    const bool right = type == AnchorType::RightTop || type == AnchorType::RightBottom;
    const bool top = type == AnchorType::RightTop || type == AnchorType::LeftTop;
    const Vec2 size = rect.Size();
    rect.PinToEdge(right ? Edge::Right : Edge::Left, 0, size.x);
    rect.PinToEdge(top ? Edge::Top : Edge::Bottom, 0, size.y);
    rect.SetAnchoredPosition(offset);
}

}

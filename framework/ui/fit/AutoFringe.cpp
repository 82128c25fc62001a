#include "framework/ui/fit/AutoFringe.hpp"
#include "engine/render/Screen.hpp"
#include "framework/ui/fit/AutoCanvasScale.hpp"

namespace GameFramework {

void AutoFringe::GetPhoneScreenInfo() {
    int length = TheScreen().Width(), width = TheScreen().Height();
    if (!AutoCanvasScale::IsLandscape) std::swap(length, width);
    // All phones that are known to have a notch are at least twice as long as they are wide.
    const bool notch = static_cast<float>(length) / static_cast<float>(width) >= 2;
    GlobalPhoneFringe = {.LeftOffset = notch ? 60.0f : 0.0f};
}

void AutoFringe::GiveWay(UIComponent& panel, float times) {
    if (!GlobalPhoneFringe) return;
    const float sum = (GlobalPhoneFringe->LeftOffset + GlobalPhoneFringe->RightOffset) * times;
    const float shift = (GlobalPhoneFringe->LeftOffset - GlobalPhoneFringe->RightOffset) / 2 * times;
    RectTransform& area = panel.Area();
    const bool landscape = AutoCanvasScale::IsLandscape;
    area.SetSizeDelta(area.SizeDelta() - (landscape ? Vec2(sum, 0) : Vec2(0, sum)));
    area.SetAnchoredPosition(area.AnchoredPosition() + (landscape ? Vec2(shift, 0) : Vec2(0, -shift)));
}

}

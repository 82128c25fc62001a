#include "framework/ui/fit/AutoCanvasScale.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "framework/ui/fit/AutoFringe.hpp"

namespace GameFramework {

void AutoCanvasScale::OnCreated() {
    Ref<CanvasScaler> scaler = Get<CanvasScaler>();
    const Vec2 design = scaler->ReferenceSize();
    const auto width = static_cast<float>(TheScreen().Width()), height = static_cast<float>(TheScreen().Height());
    scaler->SetMatch(width / height < design.x / design.y ? 0 : 1);
    AutoFringe::GetPhoneScreenInfo();
}

}

#include "framework/ui/fit/AdaptiveBangs.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

void AdaptiveBangs::OnCreated() {
    if (IsNeedAdaptiveBangs) OnUpdate();
}

void AdaptiveBangs::OnStarted() {
    OnUpdate();
    Log(Format("宽高比：{0}", currScreenRote));
    Log(Format("刘海屏适配高度:{0}", notch_));
}

void AdaptiveBangs::OnUpdate() {
    const auto width = static_cast<float>(TheScreen().Width()), height = static_cast<float>(TheScreen().Height());
    const bool portrait = AppSetting::IsPortrait;
    currScreenRote = portrait ? height / width : width / height;
    const float notch = currScreenRote > 2 ? 85 : 0, more = notch - std::exchange(notch_, notch);
    AppSetting::BangsPixel = notch;
    AppSetting::IsBangs = notch != 0;
    if (!IsNeedAdaptiveBangs || more == 0) return;

    const Vec2 far(portrait ? 0 : more, portrait ? more : 0);
    const Vec2 other = IsDoubleEnded ? far : Vec2();
    Area().SetOffsets(Area().OffsetMin() + (portrait ? other : far), Area().OffsetMax() - (portrait ? far : other));
}

}

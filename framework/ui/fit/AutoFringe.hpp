#pragma once
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/fit/FringeConfig.hpp"
#include <optional>

namespace GameFramework {

// Goes on a panel that has to stay clear of the notch. AutoIgnoreFringe does the opposite. Both need a canvas with
// AutoCanvasScale; the games' screens use AdaptiveBangs instead.
class AutoFringe : public UIComponent {
public:
    // Empty until an AutoCanvasScale has measured it.
    static inline std::optional<FringeConfig> GlobalPhoneFringe;
    static void GetPhoneScreenInfo();

    void OnStarted() override { GiveWay(*this, 1); }

    // Shrinks a panel by this many times the notch, and shifts it away from the notch.
    static void GiveWay(UIComponent& panel, float times);

private:
    BOOST_DESCRIBE_CLASS(AutoFringe, (UIComponent), (), (), ())
};

}

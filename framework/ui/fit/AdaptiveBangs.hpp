#pragma once
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// On a panel that fills the screen: moves its upper edge (the left one of a landscape game) below the notch that long
// screens have, and tells AppSetting about the notch.
class AdaptiveBangs : public UIComponent {
public:
    bool IsNeedAdaptiveBangs = false; // else it only tells
    bool IsDoubleEnded = false;       // the opposite edge too

    // Long side by short side, as measured last.
    static inline float currScreenRote = 0;

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(AdaptiveBangs, (UIComponent), (IsNeedAdaptiveBangs, IsDoubleEnded), (), ())
};

}

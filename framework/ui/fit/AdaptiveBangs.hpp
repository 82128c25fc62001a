#pragma once
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// On a panel that fills the screen: moves its upper edge (the left one of a landscape game) below the notch that long
// screens have, also when the screen's shape changes, and tells AppSetting about the notch.
class AdaptiveBangs : public UIComponent {
public:
    bool IsNeedAdaptiveBangs = false; // else it only tells
    bool IsDoubleEnded = false;       // the opposite edge too

    // Long side by short side, as measured last.
    static inline float currScreenRote = 0;

    // At once, or what a screen shows would move down after its first frame.
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    float notch_ = 0; // that the panel keeps clear of

    BOOST_DESCRIBE_CLASS(AdaptiveBangs, (UIComponent), (IsNeedAdaptiveBangs, IsDoubleEnded), (), ())
};

}

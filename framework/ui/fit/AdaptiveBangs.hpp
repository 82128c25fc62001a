#pragma once
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a panel that fills the screen. Moves its upper edge (in landscape, the left one) clear of the notch that long
// screens have, even if the screen's shape changes, and tells AppSetting about the notch.
class AdaptiveBangs : public UIComponent {
public:
    bool IsNeedAdaptiveBangs = false; // if off, only tells AppSetting
    bool IsDoubleEnded = false;       // also moves the opposite edge

    // The screen's long side divided by its short side, as last measured.
    static inline float currScreenRote = 0;

    // Right away, or the contents would move down after the first frame.
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    float notch_ = 0; // the size that the panel keeps clear of

    BOOST_DESCRIBE_CLASS(AdaptiveBangs, (UIComponent), (IsNeedAdaptiveBangs, IsDoubleEnded), (), ())
};

}

#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shows what a gift contains, next to it, until the player taps elsewhere.
class LivenessPreviewItem : public BaseItem {
public:
    void Show(int goodsId, int count, Vec3 place);
    Callback<void(LivenessPreviewItem&)> onClick;

private:
    void InitializeComponent() override;
    void VisibleBefore(bool visible) override;
    void OnDispose() override { VisibleBefore(false); }
    void HideOnOutsideSelect(float x, float y);
    // The box grows to fit the longest name so far.
    Routine FitToName();

    float nameWidth_ = 0;
};

}

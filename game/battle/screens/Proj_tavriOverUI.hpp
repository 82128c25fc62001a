#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/battle/screens/ISpecialLevelAwardHandle.hpp"

namespace Proj_vekt::UI::MainMenu {

// The level is won. The ranking moves up, then the gold comes, which a video multiplies on odd levels; special levels show
// their award instead. Opened with the level's gold, which the player has already got.
class Proj_tavriOverUI : public BaseUI {
public:
    Proj_tavriOverUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::FadeOut;
    }

    static inline Ref<ISpecialLevelAwardHandle> SpecialLvAwardHandle;
    // Gold or diamonds of a special level fly to the top bar.
    void FlySpecialAward(int itemId, int count);
    void CloseSelf() override;
};

}

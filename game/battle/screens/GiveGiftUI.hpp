#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The present for reaching a level: a soldier skin, and a second one for a video. Opened with the first one, which the
// player has got with the victory. It lies over the victory screen and closes that, too.
class GiveGiftUI : public BaseUI {
public:
    GiveGiftUI() {
        UINode = EUINode::UIAlert;
        OpenAnim = CloseAnim = EUIAnim::Customize;
    }
    void CloseSelf() override;

    static constexpr int Level = 8;
    // Answers which skin it is, 0 when he has them all.
    static int GiveFirst();

private:
    // The first skin that a kind of soldier still lacks, without those that are no chance reward; 0: none.
    enum Kind { First = 1, Second = 3 };
    static int FindGift(Kind kind);

    void InitializeLater() override;
    Routine OpenAnimCustomize() override;
    Routine CloseAnimCustomize() override;
    void OpenLater() override;
    void CloseBefore() override;
    Routine OpenFirst();
    Routine Receive();
    void OnVideoResult(bool watched);
    Routine OpenSecond();
    static void Grant(int skinId);
    void ShowModel(int skinId);

    int firstSkin = 0, secondSkin = 0; // the second one until he has it
};

}

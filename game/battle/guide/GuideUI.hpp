#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/battle/guide/GuideControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// A lesson in the battle, which stands still meanwhile: title, text, picture and a button that waits a second. Then a hand
// shows on the field what to do.
class GuideUI : public BaseUI {
public:
    GuideUI() {
        UINode = EUINode::UIPopup;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::FadeOut;
    }

    // Shows the current stage of GuideControl.
    void ShowUI();
    void OnOKBtn();
};

}

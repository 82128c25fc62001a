#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// A few pictures that explain the bag. The player swipes through them or taps the dots; closing them opens the bag.
class BagGuideUI : public BaseUI, public ISysBackKeyHandle {
public:
    BagGuideUI() : BaseUI(EUINode::UIWindow, EUIAnim::ScaleIn) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;
    void OnPress();
    void OnSwipeEnd();
    void ShowPage(int page);

    Ref<SceneObject> pages_, dots_;
    int page_ = 0;
    float pressed_ = 0; // where the finger went down, across the screen
};

}

#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The main page of the home screen: the next level with its start button, and the ways to everything else.
class Proj_tavriStartUI : public BaseUI {
public:
    Proj_tavriStartUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::FadeIn;
    }

    // Each time the page appears; then the message "LoadStartingUI" goes out.
    void RefreshUIInfo();
    // Shows the entries of what is offered now.
    void RefreshUIStatus() {}
    // The logo hops when it is touched. This puts it back at once.
    void KillLogoAnim();

private:
    void InitializeComponent() override;
    void VisibleImp(bool visible) override;

    void StartLevel();
    void BounceLogo();
    void ApplyLevelInput();

    Tween bounce_;
    std::optional<Vec3> logoRestPosition_;
};

}

#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Asks for a rating. The stars aren't sent anywhere; the buttons lead to the feedback form and the store. Nothing opens
// it so far: players see the sdk's EvaluateUI.
class EvaluateUI : public BaseUI {
public:
    EvaluateUI() : BaseUI(EUINode::UIStory) {}

private:
    void InitializeComponent() override;
    void LightStars(int count);
    void OnFeedback();
};

}

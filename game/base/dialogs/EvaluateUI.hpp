#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Asks for a rating: stars, which are not sent anywhere, and the ways to a letter and to the store.
class EvaluateUI : public BaseUI {
public:
    EvaluateUI() : BaseUI(EUINode::UIStory) {}

private:
    void InitializeComponent() override;
    void LightStars(int count);
    void OnFeedback();
};

}

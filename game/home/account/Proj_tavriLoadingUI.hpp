#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The picture and progress bar shown while the game starts. The bar follows the message "ResourceLoading"; EnterGame
// fills the last tenth with ShowMaxProgress and closes the screen.
class Proj_tavriLoadingUI : public BaseUI {
public:
    Proj_tavriLoadingUI() : BaseUI(EUINode::UIPopup, EUIAnim::None, EUIAnim::FadeOut) { OwnAtlas = "LoadUI"; }
    void ShowMaxProgress();

private:
    void InitializeComponent() override;
    void CloseBefore() override;
    void ShowLogo();
    void OnResourceLoading(const Values& args);
    void ShowProgress(float part);

    Ref<Image> mask_;
    Ref<engine::Text> percent_;
    Ref<SceneObject> light_;
};

}

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::UI::MainMenu {

// The book of all creatures, kind by kind.
class CharacterListUI : public BaseUI, public ISysBackKeyHandle {
public:
    CharacterListUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn, EUIAnim::ScaleOut) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;
    void ShowKind(Fight::CharacterType kind);
    void FillCharacterList();

    Fight::CharacterType kind_{};
};

}

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A long list of all levels. The player can replay those already reached. The close button only hides the screen.
class SelectStageUI : public BaseUI, public ISysBackKeyHandle {
public:
    SelectStageUI() : BaseUI(EUINode::UIPopup) {}
    void OnSysBackkeyClick() override { SetVisible(false); }

private:
    // A cell's children are a picture, the number (the part that can be tapped) and the lock. The number's tag says
    // whether it can be tapped.
    struct CellData {
        explicit CellData(const SceneObject& cell) : lockObj(cell.Child(2)), levelText(cell.Child(1)->Get<Text>()) {}
        void SetLevel(int level);
        Ref<SceneObject> lockObj;
        Ref<Text> levelText;
        int Level = 0;
    };

    void InitializeComponent() override;
    void OpenLater() override;
    void OnClose();
    void Play(int level);
};

}

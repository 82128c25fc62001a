#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// All levels in a long list; those that the player has reached can be played once more. The cross only hides it.
class SelectStageUI : public BaseUI, public ISysBackKeyHandle {
public:
    SelectStageUI() : BaseUI(EUINode::UIPopup) {}
    void OnSysBackkeyClick() override { SetVisible(false); }

private:
    // A cell: its children are a picture, the number, which is what a finger touches, and the lock. The tag of the number
    // tells whether it can be touched.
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

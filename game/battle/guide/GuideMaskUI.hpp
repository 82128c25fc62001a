#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A lesson on the home screens: all is dark but for the node that is to be pressed, which a finger and a tip point to.
//
//     GameModule::UI().Show<GuideMaskUI>({upgradeButton});
class GuideMaskUI : public BaseUI {
public:
    GuideMaskUI() : BaseUI(EUINode::UIAlert) {}

    // The mode chooses the tip: 0, 1 or any other. With 1 the hole stands in the middle.
    void SetHoleRect(Ref<SceneObject> target, int mode);

private:
    void InitializeLater() override;
    void FollowTarget();

    Ref<SceneObject> target_;
    int mode_ = 0;
    Vec2 view_;
};

}

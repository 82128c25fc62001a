#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A lesson on the home screens: everything is dark except the node to press, which a finger and a tip point to.
//
//     GameModule::UI().Show<GuideMaskUI>({upgradeButton});
class GuideMaskUI : public BaseUI {
public:
    GuideMaskUI() : BaseUI(EUINode::UIAlert) {}

    // The mode chooses the tip: 0, 1 or any other. With 1 the hole is centred.
    void SetHoleRect(Ref<SceneObject> target, int mode);

private:
    void InitializeLater() override;
    void FollowTarget();

    Ref<SceneObject> target_;
    int mode_ = 0;
    Vec2 view_;
};

}

#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shows the goods from a purchase, which the player already has.
//
//     GameModule::UI().Show<RewardUI>({std::string("1001_3000;2001_3")});
class RewardUI : public BaseUI, public ISysBackKeyHandle {
public:
    RewardUI() : BaseUI(EUINode::UIStory, EUIAnim::FadeIn) {}
    void OnSysBackkeyClick() override { Claim(); }

private:
    void InitializeComponent() override;
    void OnDispose() override;
    void Claim();

    int gold = 0;
    Ref<SceneObject> goldSlot;
    bool isClaimed = false;
};

}

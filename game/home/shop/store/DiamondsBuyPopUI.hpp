#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/shop/store/GoodsPackItem.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// Sells diamond packs during a battle. The battle's screen opens it, and the battle resumes when the player closes it.
// It is only hidden, so that it can be shown again.
class DiamondsBuyPopUI : public BaseUI, public ISysBackKeyHandle {
public:
    DiamondsBuyPopUI() : BaseUI(EUINode::UIPopup, EUIAnim::None, EUIAnim::FadeOut) {}

    // Called whenever this is hidden.
    Action hideCallback;

    void Refresh() override;
    void OnSysBackkeyClick() override { Hide(); }
    // Where the diamonds of a pack start to fly.
    Vec3 GetItemPos(int productId) const;

private:
    void InitializeComponent() override;
    void VisibleBefore(bool visible) override;
    void Hide();

    std::map<int, Own<JewelPackItem>> packs;
};

}

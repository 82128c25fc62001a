#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/shop/store/GoodsPackItem.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// The packs of diamonds for a player in battle. The battle's screen opens it, and it goes on when this is closed: it is
// only hidden, for the next time.
class DiamondsBuyPopUI : public BaseUI, public ISysBackKeyHandle {
public:
    DiamondsBuyPopUI() : BaseUI(EUINode::UIPopup, EUIAnim::None, EUIAnim::FadeOut) {}

    // Whenever it gets hidden.
    Action hideCallback;

    void Refresh() override;
    void OnSysBackkeyClick() override { Hide(); }
    // Where the diamonds of a pack begin to fly.
    Vec3 GetItemPos(int productId) const;

private:
    void InitializeComponent() override;
    void VisibleBefore(bool visible) override;
    void Hide();

    std::map<int, Own<JewelPackItem>> packs;
};

}
